vec4 shade()
{
    vec4 c = texture(_MainTex, uv) * color;
    return vec4(min(vec3(1.0), grey(c.rgb) * vec3(1.07, 0.89, 0.66)), c.a);
}
