namespace Halvex.Game;

/// A spider robot and the part of it that was struck; no part means its body.
public class SpiderHit
{
    public SpiderPart? part;
    public SpiderController? myspidercontrol;

    public bool IsBehindField => myspidercontrol!.ForceField.Live is { StopsShots: true } shield && part != shield;

    /// None when the contact is not with a spider.
    public static SpiderHit? At(Hit contact)
    {
        var struck = contact.BodyObject.Live ?? contact.Object;
        var part = struck.GetInParent<SpiderPart>();
        var spider = part != null ? part.Root : struck.Get<SpiderController>();
        return spider == null ? null : new SpiderHit { part = part, myspidercontrol = spider };
    }
}
