// Shown only inside a part of the picture: left, distance from the top, width and height in pixels.
uniform vec4 _Rect;

vec4 shade()
{
    vec2 point = vec2(gl_FragCoord.x - viewport.x, viewport.y + viewport.w - gl_FragCoord.y);
    vec2 inside = step(_Rect.xy, point) * step(point, _Rect.xy + _Rect.zw);
    return texture(_MainTex, uv) * color * (inside.x * inside.y);
}
