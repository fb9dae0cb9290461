#ifdef DISC
in vec3 vRay;
#else
in vec3 vColor;
#endif

out vec4 oColor;

void main()
{
#ifdef DISC
    vec3 ray = normalize(vRay);
    float disc = smoothstep(0.99878, 0.99906, dot(aboveRoad(ray), uVisibleSun.xyz));
    oColor = vec4(tone(mix(skyAlong(ray), vec3(3.4, 2.65, 1.8), disc * uMiddleSky.w)), 1.0);
#else
    oColor = vec4(vColor, 1.0);
#endif
}
