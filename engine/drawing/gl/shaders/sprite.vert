layout(location = 0) in vec3 iCentre;
layout(location = 1) in vec3 iRight;
layout(location = 2) in vec3 iUp;
layout(location = 3) in vec4 iColor;
layout(location = 4) in vec4 iKind;    // x: shape, y: 1 bends, z: 1 lit by the world, w: how much nearer.

out vec2 vAt;
out vec4 vColor;
flat out float vShape;

void main()
{
    vAt = vec2((gl_VertexID & 1) == 0 ? -1.0 : 1.0, gl_VertexID < 2 ? -1.0 : 1.0);
    vec3 p = iCentre + iRight * vAt.x + iUp * vAt.y;
    p = mix(p, bend(p), iKind.y);
    vec4 fog = fogAt(p);
    vColor = iColor;
    if (iKind.z > 0.5)
    {
        vec3 albedo = pow(iColor.rgb, vec3(2.2));
        vec3 light = albedo * (0.6 * uSun.rgb + 0.5 * (uSkyLight.rgb + uGroundLight.rgb));
        vColor.rgb = tone(mix(light, fog.rgb, fog.w));
    }
    else
        vColor.a *= 1.0 - fog.w;
    // Sprites very close to the camera fade out, or a single raindrop could cover the picture.
    vColor.a *= smoothstep(1.0, 6.0, distance(p, uEye.xyz));
    vShape = iKind.x;
    // Draw the sprite a little nearer to the camera, so that a light on a surface isn't hidden inside it.
    gl_Position = uViewProjection * vec4(mix(p, uEye.xyz, iKind.w / 12750.0), 1.0);
}
