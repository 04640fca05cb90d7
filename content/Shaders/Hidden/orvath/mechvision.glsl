// A cockpit's pane: the world keeps its colours behind tinted glass, outlines glow, and the frame is dark.
uniform sampler2D _Mask;
uniform vec4 _VisionColor;
uniform float _NoiseAmount, _LumThreshold, _BrightenFactor, _Speed, _Thickness, _Luminance, _Darkness;

vec2 Bend(vec2 uv) {
    return uv;
}

vec3 Tint(vec3 color, vec2 uv) {
    vec2 mask = textureLod(_Mask, uv, 0.).rg, fromMiddle = uv - .5;
    float luma = Luma(color), edge = smoothstep(.03, .3, dot(fromMiddle, fromMiddle));
    float outline = abs(Source(uv + vec2(1.5) / sourceSize).g - Source(uv).g);
    color *= mix(_BrightenFactor, 1., smoothstep(0., _LumThreshold, luma));
    color = mix(color, _VisionColor.rgb * (luma + .06), .3 + .45 * edge) * (.55 + _Luminance);
    color += _VisionColor.rgb * smoothstep(.08, .3, outline) * .3;

    float line = step(.5, fract(uv.y * 360. / _Thickness + time * _Speed * .25));
    float noise = Scatter(vec3(floor(uv * sourceSize * .5), floor(time * 24.))).x - .5;
    color *= 1. + (noise * _NoiseAmount * .14 - line * _Darkness * .09) * (.25 + edge);
    vec3 frame = vec3(.035, .045, .055) + _VisionColor.rgb * (.05 * uv.y);
    return mix(frame, color, mask.r) + _VisionColor.rgb * mask.g * .6;
}
