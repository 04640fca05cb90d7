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
uniform vec2 hue;         // the cosine and sine of the turn round the colour wheel
uniform float isLast;     // until then, alpha stays the share of sky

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

#ifdef DEPTH_BLUR
uniform vec4 blur;   // the near blur's reach, the far blur's strength and the two distances between which it sets in

float Blurriness(float depth) {
    float near = clamp((blur.x - depth) / max(blur.x * .5, .001), 0., 1.);
    return max(near, smoothstep(blur.z, blur.w, depth) * blur.y);
}

// A tap counts where its own blur reaches the pixel; what lies behind the pixel spreads no further than the pixel does.
vec4 Blurred(vec2 uv) {
    const float Widest = .008;
    float depth = Depth(uv), own = Blurriness(depth), total = 1.;
    vec4 sum = Source(uv);
    vec2 arm = vec2(Widest, 0.);
    for (int i = 0; i < 20; i++) {
        float reach = sqrt((float(i) + .5) / 20.);
        vec2 at = uv + arm * reach * vec2(sourceSize.y / sourceSize.x, 1.);
        float other = Depth(at), spread = other > depth ? min(Blurriness(other), own) : Blurriness(other);
        float weight = smoothstep(reach - .15, reach + .05, spread);
        sum += Source(at) * weight;
        total += weight;
        arm = mat2(-.7374, .6755, -.6755, -.7374) * arm;
    }
    return sum / total;
}
#endif

#ifdef HEAT
uniform vec2 heat;   // its strength, and the horizon's height in the picture

vec2 Trembling(vec2 uv) {
    float band = max(1. - abs(uv.y - heat.y) * 6., 0.) * smoothstep(14., 45., Depth(uv));
    vec2 wave = abs(fract(vec2(uv.y * 47. - time * 1.7, uv.x * 23. + uv.y * 61. - time * 2.3)) - .5) - .25;
    return uv + (wave + wave.yx * .5) * vec2(.006, .008) * (band * heat.x);
}
#endif

// A turn round the axis of the greys. Bright red stays, since it warns of what explodes and of who shoots.
vec3 Recoloured(vec3 color) {
    float warning = smoothstep(.5, .64, (color.r - max(color.g, color.b)) / max(color.r, .08));
    vec3 across = (color.brg - color.gbr) * .57735;
    vec3 turned = color * hue.x + across * hue.y + dot(color, vec3(.33333)) * (1. - hue.x);
    return mix(max(turned, 0.), color, warning);
}

vec3 Graded(vec3 color, vec2 uv) {
#ifdef GLOW
    vec3 glow = textureLod(glowMap, min(uv * glowShare.xy, glowShare.zw), 0.).rgb;
    color += glow - color * glow;
#endif
#ifdef HUE
    color = Recoloured(color);
#endif
    color *= 1. - grade.x * dot(screen - .5, screen - .5) * 1.6;
    float luma = Luma(color);
    color = mix(vec3(luma), color, grade.y) * gain + lift * (1. - luma) * (1. - luma);
    return mix(color, color * color * (3. - 2. * color), grade.z);
}

void main() {
    vec2 uv = screen;
#ifdef EFFECT
    uv = Bend(uv);
#endif
#ifdef HEAT
    uv = Trembling(uv);
#endif
#if defined(DEPTH_BLUR)
    vec4 scene = Blurred(uv);
#elif defined(SMOOTH_EDGES)
    vec4 scene = Smoothed(uv);
#else
    vec4 scene = Source(uv);
#endif
    vec3 color = scene.rgb;
#ifndef RAW
    color = Graded(color, uv);
#endif
#ifdef EFFECT
    color = Tint(color, screen);
#endif
#if defined(SEE_THROUGH) && !defined(OPAQUE)
    result = vec4(color, 1. - scene.a);
#else
    result = vec4(color, max(scene.a, isLast));
#endif
}
#endif
