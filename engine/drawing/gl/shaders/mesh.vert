layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec4 aNormal;
layout(location = 2) in vec4 aColor;   // Light, not sRGB.
layout(location = 3) in vec4 aShine;   // x: gloss / 2, y: glow.
layout(location = 4) in vec4 iX;       // The rows that give the world's x, y and z.
layout(location = 5) in vec4 iY;
layout(location = 6) in vec4 iZ;
layout(location = 7) in vec4 iTint;

uniform vec4 uColor;
uniform vec4 uSurface;                 // x: gloss, y: glow, z: fixed fog or negative, w: 1 gold.
uniform vec2 uSheen;
uniform float uBends;
uniform float uSolid;                  // 1: opacity of a corner is how much a tint counts there; 0: it is opacity.

#ifdef FINE
out vec3 vNormal;
out vec3 vToEye;
out vec4 vColor;
out vec2 vShine;
out vec4 vFog;                         // Colour times amount, and what is left of the rest.
#else
out vec4 vLit;                         // The final colour in the sun.
#ifdef SHADOWS
out vec3 vShaded;
#endif
#endif
#ifdef SHADOWS
out vec3 vShadow;
#endif

void main()
{
    vec4 p = vec4(aPosition, 1.0);
    vec3 straight = vec3(dot(iX, p), dot(iY, p), dot(iZ, p));

    // If an object is scaled differently along its axes, its normals must be divided by the squares of the scales.
    vec3 size = iX.xyz * iX.xyz + iY.xyz * iY.xyz + iZ.xyz * iZ.xyz;
    vec3 n = aNormal.xyz / max(size, vec3(1e-8));
    vec3 normal = vec3(dot(iX.xyz, n), dot(iY.xyz, n), dot(iZ.xyz, n));

    vec3 seen = mix(straight, bend(straight), uBends);
    vec3 toEye = uEye.xyz - seen;
    vec4 tint = iTint * uColor;
    vec3 albedo = aColor.rgb * mix(vec3(1.0), tint.rgb, max(aColor.a, 1.0 - uSolid));
    float opacity = tint.a * max(aColor.a, uSolid);
    vec2 shine = vec2(aShine.x * 2.0 * (aShine.x > 0.9 ? 1.0 : uSurface.x), min(aShine.y * uSurface.y, 1.5));

    vec4 fog = fogAt(seen);
    float amount = uSurface.z < 0.0 ? fog.w * (1.0 - 0.45 * min(shine.y, 1.0)) : uSurface.z;
    fog = vec4(fog.rgb * amount, 1.0 - amount);

#ifdef SHADOWS
    // Read the map at a point a little above the surface, or the surface would get dark spots from its own shadow.
    vShadow = (uShadowMap * vec4(straight + 0.06 * normalize(normal), 1.0)).xyz;
#endif
#ifdef MIRROR
    // The road only mirrors what is above it.
    gl_ClipDistance[0] = straight.y + 0.02;
    toEye = vec3(uEye.x, -uEye.y, uEye.z) - seen;
    seen.y -= 2.0 * straight.y;
#endif
    gl_Position = uViewProjection * vec4(seen, 1.0);

#ifdef FINE
    vNormal = normal;
    vToEye = toEye;
    vColor = vec4(albedo, opacity);
    vShine = shine;
    vFog = fog;
#else
    Answer light = answer(albedo, shine, normal, toEye, uSheen, uSurface.w > 0.5);
    vLit = vec4(tone((light.shade + light.sun) * fog.w + fog.rgb), opacity);
#ifdef SHADOWS
    vShaded = tone((light.shade + light.sun * (1.0 - uToLight.w)) * fog.w + fog.rgb);
#endif
#endif
}
