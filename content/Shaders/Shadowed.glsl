// Takes the shadows that ShadowCaster has written.
uniform sampler2D _kkShadowMap;
uniform mat4 _depthVPBias, _depthV;
uniform float _bias, _strength = 1., _texmapScale, _farplaneScale;
uniform float HARD_SHADOW;

#ifdef VERTEX
vec3 Shift(vec3 world, vec3 facing) {
    return world;
}
#else
vec4 Coat(vec4 color) {
    vec2 place = (_depthVPBias * vec4(spotWorld, 1.)).xy;
    float depth = min((_depthV * vec4(spotWorld, 1.)).z * _farplaneScale, 1.) - _bias, lit = 0.;
    for (int i = 0; i < 4; i++) {
        vec2 beside = (vec2(i & 1, i >> 1) - .5) * _texmapScale * (1. - HARD_SHADOW);
        lit += step(depth, dot(textureLod(_kkShadowMap, place + beside, 0.).rg, vec2(1., 1. / 255.))) / 4.;
    }
    float outside = step(.5, max(abs(place.x - .5), abs(place.y - .5)));
    return vec4(color.rgb * mix(_strength, 1., max(lit, outside)), color.a);
}
#endif
