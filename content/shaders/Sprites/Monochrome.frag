vec4 shade()
{
    vec4 c = texture(_MainTex, uv) * color;
    return vec4(vec3(grey(c.rgb)), c.a);
}
