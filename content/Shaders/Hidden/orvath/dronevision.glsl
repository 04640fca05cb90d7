// A camera that sees at night, on a bulging screen: the place in its own light under one tint, white for what is hot,
// lines that run, and a frame of brackets.
uniform vec4 _VisionColor;
uniform float _NoiseAmount, _LumThreshold, _BrightenFactor, _Speed, _Thickness, _Luminance, _Darkness;

vec2 Bend(vec2 uv) {
    vec2 fromMiddle = uv - .5;
    float tear = step(fract(uv.y + time * _Speed * .09), .012) * _NoiseAmount * .004;
    return uv + fromMiddle * (max(dot(fromMiddle, fromMiddle) - .1, 0.) * .06) + vec2(tear, 0.);
}

float Brackets(vec2 uv) {
    vec2 fromCorner = (abs(uv - .5) - vec2(.3, .33)) * vec2(sourceSize.x / sourceSize.y, 1.);
    float outer = max(fromCorner.x, fromCorner.y);
    return step(abs(outer), .002) * step(-.06, min(fromCorner.x, fromCorner.y));
}

vec3 Tint(vec3 color, vec2 uv) {
    float luma = Luma(color), sky = Source(uv).a;
    float hot = smoothstep(.7, .86, min(color.r, min(color.g, color.b))) * (1. - sky);

    // What is dark is lifted, and lamps keep their colour, so that near and far stay apart.
    float lifted = luma * mix(_BrightenFactor, 1., smoothstep(0., _LumThreshold * 2., luma));
    vec3 tinted = mix(_VisionColor.rgb, vec3(1.), lifted * .5) * (lifted * 1.15 + .012);
    vec3 shown = mix(color * (lifted / max(luma, .004)), tinted, mix(.55, .2, smoothstep(.3, .7, luma))) * (_Luminance * 1.7);
    shown += _VisionColor.rgb * ((Scatter(vec3(floor(uv * sourceSize * .5), floor(time * 24.))).x - .5) * _NoiseAmount * .05);

    float line = step(.5, fract(uv.y * 360. / _Thickness + time * _Speed));
    shown = mix(shown, vec3(1.), max(hot, Brackets(uv) * .7)) * (1. - line * _Darkness * .12);
    vec2 edge = abs(uv - .5) * 2.;
    edge *= edge;
    return shown * (1. - .4 * dot(edge * edge, vec2(1.)));
}
