PASS vec2 screen;

#ifdef VERTEX
void main() {
    screen = CoverScreen();
}
#else
uniform sampler2D glowMap;
uniform vec4 glowShare;   // the used part of its texture, and the last place to read
uniform vec3 lift, gain;
uniform vec3 grade;       // vignette, saturation, contrast

// Finds an edge's direction in the green of the four diagonal neighbours and blends along it.
vec4 Smoothed(vec2 uv) {
    ivec2 pixel = ivec2(clamp(uv * sourceSize, vec2(1.), sourceSize - 2.));
    vec4 around = vec4(
        texelFetch(source, pixel + ivec2(-1, -1), 0).g, texelFetch(source, pixel + ivec2(1, -1), 0).g,
        texelFetch(source, pixel + ivec2(-1, 1), 0).g, texelFetch(source, pixel + ivec2(1, 1), 0).g);
    vec2 edge = vec2(dot(around, vec4(-1., -1., 1., 1.)), dot(around, vec4(1., -1., 1., -1.)));
    float strength = clamp((abs(edge.x) + abs(edge.y)) * 7. - .4, 0., 1.);
    float across = min(abs(edge.x), abs(edge.y)) + max(dot(around, vec4(.03125)), .0078);
    edge = clamp(edge / across, -4., 4.) * (.3 * strength) / sourceSize;
    return (Source(uv - edge) + Source(uv + edge)) * .5;
}

void main() {
#ifdef EFFECT
    vec2 uv = Bend(screen);
#else
    vec2 uv = screen;
#endif
#ifdef SMOOTH_EDGES
    vec4 scene = Smoothed(uv);
#else
    vec4 scene = Source(uv);
#endif
    vec3 color = scene.rgb;
#ifdef GLOW
    vec3 glow = textureLod(glowMap, min(uv * glowShare.xy, glowShare.zw), 0.).rgb;
    color += glow - color * glow;
#endif
    color *= 1. - grade.x * dot(screen - .5, screen - .5) * 1.6;
    float luma = dot(color, vec3(.3, .59, .11));
    color = mix(vec3(luma), color, grade.y) * gain + lift * (1. - luma) * (1. - luma);
    color = mix(color, color * color * (3. - 2. * color), grade.z);
#ifdef EFFECT
    color = Tint(color, screen);
#endif
    result = vec4(color, 1. - scene.a);
}
#endif
