in vec2 vAt;

out vec4 oColor;

#ifdef STARS
float hash(vec2 cell)
{
    vec3 p = fract(vec3(cell.xyx) * 0.1031);
    p += dot(p, p.yzx + 33.33);
    return fract((p.x + p.y) * p.z);
}

float stars(vec3 ray)
{
    vec2 at = ray.xy / (0.6 + abs(ray.z)) * 90.0;
    vec2 cell = floor(at);
    float chance = hash(cell);
    vec2 place = vec2(hash(cell + 7.1), hash(cell + 3.7)) * 0.6 + 0.2;
    float size = 0.05 + 0.1 * hash(cell + 1.3);
    float twinkle = 0.75 + 0.25 * sin(uEye.w * 2.0 + chance * 900.0);
    return step(0.93, chance) * smoothstep(size, 0.0, length(at - cell - place)) * twinkle * smoothstep(0.05, 0.4, ray.y);
}
#endif

void main()
{
    vec3 ray = normalize(uForward.xyz + uRight.xyz * vAt.x + uUp.xyz * vAt.y);
    // A wet road shows the mirrored sky; else all below the horizon is haze.
    ray.y = uHighSky.w > 0.0 ? abs(ray.y) : max(ray.y, 0.0);
    vec3 c = skyAt(ray.y);
#ifdef SUN
    float sun = max(dot(ray, uVisibleSun.xyz), 0.0);
    float disc = smoothstep(0.99878, 0.99906, sun);
    float halo = 0.75 * pow(sun, 260.0) + 0.25 * pow(sun, 24.0);
    c += uMiddleSky.w * uFogTowardsSun.rgb * halo;
    c = mix(c, vec3(3.4, 2.65, 1.8), disc * uMiddleSky.w);
#endif
#ifdef STARS
    c += vec3(0.75, 0.82, 1.0) * (uHorizon.w * stars(ray));
#endif
    oColor = vec4(tone(c), 1.0);
}
