namespace Halvex.Game;

/// The kinds of <see cref="Explosion"/>.
public enum ExplosionType { GRENADE, MINE, SHAKE_CAMERA, ENEMY_EXPLOSION }
