in vec2 vAt;

uniform sampler2D uPicture;

out vec4 oColor;

const vec3 NIGHT = vec3(0.03, 0.035, 0.09);

void main()
{
    vec3 sum = vec3(0.0);
    for (int x = -4; x <= 4; x++)
        for (int y = -4; y <= 4; y++)
            sum += texture(uPicture, clamp(vAt + vec2(x, y) * vec2(0.036, 0.028), 0.01, 0.99)).rgb;
    // Dim enough not to distract from the game.
    oColor = vec4(mix(NIGHT, sum / 81.0, 0.38), 1.0);
}
