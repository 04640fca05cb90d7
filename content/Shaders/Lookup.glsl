// The mission camera's image effect. TINTED, FLASHED, BENT and BLURRED are defined only while what they guard can be seen;
// the last two bring all those before them.
#define GLARE
uniform sampler2D _LookupTex, _OverlayTex, _EffectTex, _SunTex, _DirtinessTexture;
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

// The sun's glare, and the specks on the lens that it and all else that glows light up.
vec3 Glare(vec2 uv, vec3 glow) {
    vec2 fromSun = (uv - _SunPos.xy) * vec2(1. / _Screenfactor, 1.);
    float seen = _SunPos.z * _SunPos.w;
    vec3 onLens = glow * .5 + vec3(.2, .16, .1) * (seen / (1. + 3. * dot(fromSun, fromSun)));
    vec3 specks = textureLod(_DirtinessTexture, uv, 0.).rgb * onLens * _DirtinessMultiplier;
    return textureLod(_SunTex, fromSun * .9 + .5, 0.).rgb * (seen * .3) + specks;
}

vec2 Bend(vec2 uv) {
#ifdef BENT
    vec2 fromMiddle = uv - .5;
    uv -= fromMiddle * _bubblemultiplier * (1. - 2. * dot(fromMiddle, fromMiddle));
    uv -= normalize(FromWave(uv) + .0001) * OnWave(uv) * _Amplitude;
#endif
    return uv;
}

// Its tints lie so close together that nobody sees a step, and on a software renderer blending two of them is dear.
vec3 LookedUp(float luma) {
    float last = float(textureSize(_LookupTex, 0).x - 1);
    return texelFetch(_LookupTex, ivec2(clamp(luma, 0., 1.) * last + .5, 0), 0).rgb;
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
    color *= mix(vec3(1.), LookedUp(luma) * 2., _Amount);
    color = mix(color, vec3(luma), clamp(_GreyScale.a, 0., 1.));

#ifdef TINTED
    vec4 wound = textureLod(_OverlayTex, uv, 0.);
    color = mix(color, wound.rgb * (.5 + luma), clamp(_OverlayAmount * wound.a, 0., .8));
    color = mix(color, vec3(.35, .5, .9) * (.4 + luma), clamp(_OverlayCoverAmount * edge, 0., .5));
    color = mix(color, luma * vec3(.7, .95, 1.3), _SlowEffect * (1. + 2. * edge));
#endif
#ifdef FLASHED
    vec4 flash = textureLod(_EffectTex, uv, 0.);
    float light = _AmountEffect * flash.a;
#ifdef BENT
    light += _Amplitude * (OnWave(uv) * 1.5 + _AditiveNearPlayer * 2.);
#endif
    color += (1. - color) * flash.rgb * clamp(light, 0., 1.);
#endif
    return color;
}
