// The mission camera's image effect. BUSY and BLURRED are defined only while what they guard can be seen.
uniform sampler2D _LookupTex;
uniform vec4 _GreyScale;   // the weights of red, green and blue, and how grey the picture is
uniform vec4 _SunPos;      // its place, how much of it is seen, how near it is to the middle
uniform float _Screenfactor, _Amount, _GradientCircle, _DirtinessMultiplier;
uniform float _OverlayAmount, _OverlayCoverAmount, _AmountEffect, _SlowEffect, _TiltFactor;
uniform float _RadialBlur, _bubblemultiplier;
uniform float _CenterX, _CenterY, _Radius, _Amplitude, _AditiveNearPlayer;

vec2 FromWave(vec2 uv) {
    return (uv - vec2(_CenterX, _CenterY)) * vec2(1. / _Screenfactor, 1.);
}

// 1 on the shock wave's ring, 0 away from it.
float OnWave(vec2 uv) {
    float ring = max(1. - abs(length(FromWave(uv)) - _Radius) * 6., 0.);
    return ring * ring * (3. - 2. * ring);
}

vec2 Bend(vec2 uv) {
#ifdef BUSY
    vec2 fromMiddle = uv - .5;
    uv -= fromMiddle * _bubblemultiplier * (1. - 2. * dot(fromMiddle, fromMiddle));
    uv -= normalize(FromWave(uv) + .0001) * OnWave(uv) * _Amplitude;
#endif
    return uv;
}

vec3 Tint(vec3 color, vec2 uv) {
    vec2 fromMiddle = uv - .5;
    float edge = smoothstep(.04, .42, dot(fromMiddle, fromMiddle) * _GradientCircle);
#ifdef BLURRED
    vec2 smear = fromMiddle * edge * min(_RadialBlur + _TiltFactor, 1.) * .045;
    vec3 sharp = Source(uv).rgb;
    color += ((Source(uv - smear).rgb + Source(uv - smear * .5).rgb) * .5 - sharp) * .66 * edge;
#endif

    float luma = dot(color, _GreyScale.rgb);
    color *= mix(vec3(1.), textureLod(_LookupTex, vec2(luma, .5), 0.).rgb * 2., _Amount);
    color = mix(color, vec3(luma), clamp(_GreyScale.a, 0., 1.));

#ifdef BUSY
    color = mix(color, vec3(.75, .05, .03) * (.5 + luma), clamp(_OverlayAmount * edge, 0., .8));
    color = mix(color, vec3(.35, .5, .9) * (.4 + luma), clamp(_OverlayCoverAmount * edge, 0., .5));
    color = mix(color, luma * vec3(.7, .95, 1.3), _SlowEffect * (1. + 2. * edge));

    vec2 fromSun = (uv - _SunPos.xy) * vec2(1. / _Screenfactor, 1.);
    float glare = _SunPos.z * _SunPos.w * _DirtinessMultiplier * .12 / (1. + 14. * dot(fromSun, fromSun));
    float blast = _Amplitude * (OnWave(uv) * 1.5 + _AditiveNearPlayer * 2.);
    color += (1. - color) * vec3(1., .86, .62) * clamp(_AmountEffect * (.25 + .5 * edge) + glare + blast, 0., 1.);
#endif
    return color;
}
