// Leaves out the soft shadow around a plate; what is nearly solid stays as it is.
vec4 shade()
{
    vec4 c = texture(_MainTex, uv);
    return c * (smoothstep(0.6, 0.95, c.a)) * color;
}
