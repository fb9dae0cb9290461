out vec2 vAt;

// One triangle that covers the picture, behind everything.
void main()
{
    vAt = vec2(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0);
    gl_Position = vec4(vAt, 1.0, 1.0);
}
