namespace Halvex.Art;

/// A rope to slide down by, from the head of a mast at the origin to that of a post, whose foot is at `To`.
public class RopeSlide : Prop
{
    public enum Parts { Posts, Rope }

    public Parts Part;
    public Vector3 To = new(0, 0, 20);
    public float Mast = 6, Post = 2.5f;

    public override void Build(Model model)
    {
        Vector3 away = new Vector3(To.X, 0, To.Z).Normalized, high = Vector3.Up * Mast, low = To + Vector3.Up * Post;
        if (Part == Parts.Rope)
        {
            // Thin, since the camera follows right beside it.
            model.Add(model.Rope(high, low, sag: 0.35f, radius: 0.015f));
            return;
        }
        AddPost(model, Vector3.Zero, high - away * 0.2f);
        AddPost(model, To, low + away * 0.12f);
    }

    /// It leans back against the pull.
    static void AddPost(Model model, Vector3 foot, Vector3 head)
    {
        model.Add(model.Pole(foot - Vector3.Up * 0.5f, head + Vector3.Up * 0.25f, 0.1f, Paints.DarkWood));
        model.AddNear(Solid.Cylinder(0.13f, 0.13f, 0.2f, sides: 7, Paints.Rope).Move(head - Vector3.Up * 0.1f));
    }
}
