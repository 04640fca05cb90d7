// Shrinks the scene and keeps its brightest colours. Alpha stays the share of sky.
PASS vec2 uv;
uniform vec2 spread;
uniform float threshold;

void main() {
#ifdef VERTEX
    uv = CoverScreen();
#else
    vec2 other = vec2(spread.x, -spread.y);
    result = (Source(uv + spread) + Source(uv - spread) + Source(uv + other) + Source(uv - other)) * .25;
    result.rgb *= smoothstep(threshold, 1., max(result.r, max(result.g, result.b)));
#endif
}
