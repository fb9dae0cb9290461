in vec2 vAt;
in vec4 vColor;
flat in float vShape;

out vec4 oColor;

void main()
{
    float r = length(vAt);
    float strength = 1.0;
    if (vShape < 0.5)
    {
        float left = max(1.0 - r, 0.0);
        strength = left * left;
    }
    else if (vShape < 1.5)
        strength = smoothstep(0.16, 0.0, abs(r - 0.82));
    else if (vShape > 2.5)
    {
        // A rounded rectangle, dark in the middle and soft for the outer third.
        vec2 out2 = max(abs(vAt) - 0.55, 0.0) / 0.45;
        float left = max(1.0 - length(out2), 0.0);
        strength = left * left * (3.0 - 2.0 * left);
    }
    oColor = vec4(vColor.rgb, vColor.a * strength);
}
