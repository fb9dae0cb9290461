in vec2 vAt;
in float vStrength;

out vec4 oColor;

void main()
{
    // The square root, because faint light looks brighter to the eye than it is.
    oColor = vec4(tone(vec3(0.75, 0.82, 1.0)), sqrt(vStrength * smoothstep(1.0, 0.0, length(vAt))));
}
