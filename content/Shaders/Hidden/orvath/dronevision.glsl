// A thermal camera on a bulging screen: one colour, white for what is hot, lines that run, and a frame of brackets.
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
    float hot = smoothstep(.74, .86, min(color.r, min(color.g, color.b))) * (1. - sky);
    float warm = min(luma, _LumThreshold) * _BrightenFactor + max(luma - _LumThreshold, 0.) * .55;
    warm = (warm + .04) * _Luminance * 1.6 * (1. - sky * .6);
    warm += (Scatter(vec3(floor(uv * sourceSize * .5), floor(time * 24.))).x - .5) * _NoiseAmount * .09;

    float line = step(.5, fract(uv.y * 360. / _Thickness + time * _Speed));
    float roll = fract(uv.y + time * _Speed * .09);
    vec3 shown = mix(_VisionColor.rgb, vec3(.8, 1., .9), .12 + warm * warm * .5) * warm * (1.1 - roll * .15);
    shown = mix(shown, vec3(1.), max(hot, Brackets(uv) * .7)) * (1. - line * _Darkness * .22);
    vec2 edge = abs(uv - .5) * 2.;
    edge *= edge;
    return shown * (1. - .55 * dot(edge * edge, vec2(1.)));
}
