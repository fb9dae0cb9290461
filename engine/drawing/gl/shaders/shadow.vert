layout(location = 0) in vec3 aPosition;
layout(location = 3) in vec4 aShine;
layout(location = 4) in vec4 iX;
layout(location = 5) in vec4 iY;
layout(location = 6) in vec4 iZ;

uniform mat4 uLight;

void main()
{
    vec4 p = vec4(aPosition, 1.0);
    gl_Position = uLight * vec4(dot(iX, p), dot(iY, p), dot(iZ, p), 1.0);
    // Glowing parts throw no shadow: move them outside the map.
    if (aShine.y > 0.3)
        gl_Position = vec4(2.0, 2.0, 2.0, 1.0);
}
