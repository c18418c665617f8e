// Twenty weights for distances of 0, 2, 4 ... pixels, taken on both sides of two crossed lines that turn from ring to ring.
uniform float _Weights[20];

vec4 shade()
{
    vec2 pixel = 1.0 / vec2(textureSize(_MainTex, 0));
    vec4 sum = texture(_MainTex, uv) * _Weights[0];
    for (int i = 1; i < 20; i++)
    {
        if (_Weights[i] < 0.0005)
            break;
        float turn = float(i) * 0.6;
        vec2 along = vec2(cos(turn), sin(turn)) * pixel * float(2 * i);
        vec2 across = vec2(-sin(turn), cos(turn)) * pixel * float(2 * i);
        sum += (texture(_MainTex, uv + along) + texture(_MainTex, uv - along)
            + texture(_MainTex, uv + across) + texture(_MainTex, uv - across)) * (_Weights[i] * 0.5);
    }
    return sum * color;
}
