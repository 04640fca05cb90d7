namespace Halvex.Game;

/// Tells which zone of a body a hit collider stands for, and so how much a hit there hurts.
public class EnemyBodyParameter : Component
{
    public enum partesCuerpo { cabeza, brazos, pecho, estomago, piernas }

    public partesCuerpo zone_body;

    public float damage_multiplier => zone_body switch
    {
        partesCuerpo.cabeza => 1,
        partesCuerpo.pecho or partesCuerpo.estomago => 0.75f,
        partesCuerpo.piernas => 0.3f,
        _ => 0.5f,
    };

    /// Figures come without rules: this puts the bones' colliders on the figure's layer and gives each its zone.
    public static List<Collider> MarkBones(Transform figure)
    {
        var colliders = new List<Collider>();
        foreach (var collider in figure.GetAllInChildren<Collider>(includeOff: true))
        {
            if (ZoneOf(collider.Name) is not { } zone) continue;
            collider.Object.Layer = figure.Object.Layer;
            if (collider.Get<EnemyBodyParameter>() == null) collider.Object.Add<EnemyBodyParameter>().zone_body = zone;
            colliders.Add(collider);
        }
        return colliders;
    }

    static partesCuerpo? ZoneOf(string bone) => bone switch
    {
        "Head" => partesCuerpo.cabeza,
        "Spine2" => partesCuerpo.pecho,
        "Hips" => partesCuerpo.estomago,
        "LeftArm" or "RightArm" or "LeftForeArm" or "RightForeArm" => partesCuerpo.brazos,
        "LeftUpLeg" or "RightUpLeg" or "LeftLeg" or "RightLeg" => partesCuerpo.piernas,
        _ => null,
    };
}
