in vec3 vNormal;
in vec3 vToEye;
in vec4 vColor;
in vec2 vShine;
in vec4 vFog;
in vec3 vShadow;

uniform vec4 uSurface;
uniform vec2 uSheen;   // x: how strongly light runs over the surface, y: how far it has come.
#ifdef SHADOWS
uniform sampler2DShadow uShadowTexture;
#endif

out vec4 oColor;

#ifdef SHADOWS
float row(vec3 at, vec3 one, float f)
{
    return (1.0 - f) * texture(uShadowTexture, at - one) + texture(uShadowTexture, at) + f * texture(uShadowTexture, at + one);
}
#endif

float sunlight()
{
#ifdef SHADOWS
    // Beyond the map everything lies in the sun; the border fades.
    vec2 edge = abs(vShadow.xy - 0.5) * 2.0;
    float inside = 1.0 - smoothstep(0.85, 1.0, max(edge.x, edge.y));
    // Nine points of the map, weighed by where in the middle one this place lies: the edge runs smoothly across points.
    float step = uSun.w;
    vec2 f = fract(vShadow.xy / step);
    vec3 one = vec3(step, 0.0, 0.0);
    vec3 lit3;
    lit3.x = row(vShadow - one.yxz, one, f.x);
    lit3.y = row(vShadow, one, f.x);
    lit3.z = row(vShadow + one.yxz, one, f.x);
    float lit = (1.0 - f.y) * lit3.x + lit3.y + f.y * lit3.z;
    return mix(1.0, 0.25 * lit, inside * uToLight.w);
#else
    return 1.0;
#endif
}

vec3 reflected(float height)
{
    vec3 below = mix(0.55 * uHorizon.rgb, 0.6 * uGroundLight.rgb, clamp(-2.5 * height, 0.0, 1.0));
    return height > 0.0 ? skyAt(height) : below;
}

void main()
{
    vec3 albedo = vColor.rgb;
    float gloss = min(vShine.x, 1.0);
    float glass = step(1.5, vShine.x);
    float far = length(vToEye);
    vec3 n = normalize(vNormal);
    vec3 v = vToEye / far;
    vec3 l = uToLight.xyz;

    float lit = sunlight();
    float facing = clamp((dot(n, l) + 0.22) / 1.22, 0.0, 1.0) * lit;
    vec3 c = albedo * (uSun.rgb * facing + mix(uGroundLight.rgb, uSkyLight.rgb, n.y * 0.5 + 0.5));

    float grazing = 1.0 - clamp(dot(n, v), 0.0, 1.0);
    vec3 r = reflect(-v, n);
    vec3 mirrored = reflected(r.y);
    float square = grazing * grazing;
    float mirror = gloss * (0.07 + 0.55 * square * square) + 0.07 * glass;
    c = mix(c, mirrored, mirror);
    if (uSurface.w > 0.5)
        c = 0.62 * c + 1.5 * albedo * dot(mirrored, vec3(0.33));

    float towards = max(dot(r, l), 0.0);
    float glint = mix(1.5 * pow(towards, 90.0) + 0.1 * pow(towards, 12.0), 0.55 * pow(towards, 260.0), glass);
    c += uSun.rgb * (lit * gloss * glint);

    if (uSheen.x > 0.0)
    {
        // What the road passes is seen as bands of light that wander from nose to tail.
        float band = 0.5 + 0.5 * sin(2.0 * atan(r.z, r.y + 0.3) + uSheen.y);
        c += uSkyLight.rgb * (uSheen.x * gloss * (0.3 + grazing) * band * band * band * band * band * band);
    }

    float near = 1.0 - smoothstep(70.0, 90.0, far);
    c += uRim.rgb * (near * square * grazing * (0.35 + 0.65 * max(n.y, 0.0)) * (0.25 + 0.75 * gloss));

    c = mix(c, albedo * (1.0 + 1.2 * vShine.y), min(vShine.y, 1.0));
    oColor = vec4(tone(c * vFog.w + vFog.rgb), vColor.a);
}
