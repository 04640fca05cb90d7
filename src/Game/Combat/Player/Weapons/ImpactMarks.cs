namespace Halvex.Game;

/// The holes, puffs and splashes that the player's bullets leave, by the layer of what they strike.
static class ImpactMarks
{
    static bool ShowsBlood => Korvane.show_bloodfx && !Korvane.MODE_TRAILER;

    /// `ride` is the vehicle that the player is on, if any: marks that would otherwise stay behind go with it.
    public static void Leave(HitData record, Transform? ride)
    {
        var struck = record.hit.Collider.Live?.Object;
        if (struck == null || struck.Layer == Layers.NoHole) return;
        if (struck.Layer == Layers.Enemies && !ShowsBlood) return;

        var mark = BulletHoles.GetSplat(struck.Layer, struck.Tag)?.Copy(record.hit.Point, record.ImpactRotation).Transform;
        if (mark == null) return;

        switch (struck.Layer)
        {
            case Layers.Scenery or Layers.DeadPlayer or Layers.Props:
                mark.Parent = struck.Transform;
                SceneController.instance.Live?.myaudiocontroller.Live?.PlayGenericImpactoAudio(0);
                break;
            case Layers.Enemies:
                mark.Parent = ride.Live ?? (IsOnTheMove(record) ? struck.Transform : null);
                break;
            case Layers.Glass or Layers.SeeThrough:
                struck.Transform.Root.Object.Send("activa_alarma");
                break;
            case Layers.Metal:
                mark.Parent = ride.Live ?? struck.Transform;
                break;
            case Layers.OffsetHole:
                mark.Parent = struck.Transform;
                mark.Translate(mark.Forward * 0.01f);
                break;
        }
    }

    public static void Blood(string path, Vector3 point, Vector3 direction)
    {
        if (ShowsBlood) Resources.Load<SceneObject>(path)?.Copy(point, Quaternion.LookRotation(direction));
    }

    static bool IsOnTheMove(HitData record) =>
        record.Type == HitData.HitType.MECH || record.myenemycontrol.Live?.ObjetoPadre != null
        || record.mydestructioncontrol.Live?.Transform.Parent != null;
}
