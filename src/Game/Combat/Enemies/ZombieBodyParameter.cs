namespace Halvex.Game;

/// A hit collider's zone on a zombie, by number: 1 head, 2 arms, 3 trunk, 4 legs.
public class ZombieBodyParameter : Component
{
    public int zone_body;

    public float damage_multiplier => zone_body switch
    {
        1 => 1,
        3 => 0.75f,
        4 => 0.3f,
        _ => 0.5f,
    };
}
