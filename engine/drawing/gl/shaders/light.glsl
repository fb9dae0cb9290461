// The light that a surface reflects. It is computed for each corner of a mesh, or for each pixel of a glossy surface that is near.

vec3 reflected(float height)
{
    vec3 below = mix(0.55 * uHorizon.rgb, 0.6 * uGroundLight.rgb, clamp(-2.5 * height, 0.0, 1.0));
    return height > 0.0 ? skyAt(height) : below;
}

// The light of a surface in the shade, and the light that the sun adds.
struct Answer
{
    vec3 shade;
    vec3 sun;
};

// shine: gloss (2 is glass) and glow. sheen: the strength of the bands of light that run over the surface, and how far they have run.
Answer answer(vec3 albedo, vec2 shine, vec3 normal, vec3 toEye, vec2 sheen, bool isGold)
{
    float gloss = min(shine.x, 1.0);
    float glass = step(1.5, shine.x);
    float far = length(toEye);
    vec3 n = normalize(normal);
    vec3 v = toEye / far;
    vec3 l = uToLight.xyz;

    vec3 shade = albedo * mix(uGroundLight.rgb, uSkyLight.rgb, n.y * 0.5 + 0.5);
    vec3 sun = albedo * clamp((dot(n, l) + 0.22) / 1.22, 0.0, 1.0);

    float grazing = 1.0 - clamp(dot(n, v), 0.0, 1.0);
    vec3 r = reflect(-v, n);
    vec3 mirrored = reflected(r.y);
    float square = grazing * grazing;
    float mirror = gloss * (0.07 + 0.55 * square * square) + 0.07 * glass;
    shade = mix(shade, mirrored, mirror);
    sun *= 1.0 - mirror;
    if (isGold)
    {
        shade = 0.62 * shade + 1.5 * albedo * dot(mirrored, vec3(0.33));
        sun *= 0.62;
    }

    float towards = max(dot(r, l), 0.0);
    sun += gloss * mix(1.5 * pow(towards, 90.0) + 0.1 * pow(towards, 12.0), 0.55 * pow(towards, 260.0), glass);

    if (sheen.x > 0.0)
    {
        // The car seems to reflect what it passes: bands of light run from its nose to its tail.
        float band = 0.5 + 0.5 * sin(2.0 * atan(r.z, r.y + 0.3) + sheen.y);
        shade += uSkyLight.rgb * (sheen.x * gloss * (0.3 + grazing) * band * band * band * band * band * band);
    }

    float near = 1.0 - smoothstep(70.0, 90.0, far);
    shade += uRim.rgb * (near * square * grazing * (0.35 + 0.65 * max(n.y, 0.0)) * (0.25 + 0.75 * gloss));

    float glow = min(shine.y, 1.0);
    return Answer(mix(shade, albedo * (1.0 + 1.2 * shine.y), glow), uSun.rgb * sun * (1.0 - glow));
}
