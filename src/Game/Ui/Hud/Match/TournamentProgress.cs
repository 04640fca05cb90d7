namespace Halvex.Game;

/// The crowns along a match's progress bar. Those that the bar has reached are the ones that the player takes home.
public class TournamentProgress : Component
{
    public Transform refPointA, refPointB;
    public TournamentProgressPoint CrownPoint;

    /// Notes for the screen's author; nothing reads them.
    public float Sep1, Sep2;

    readonly List<TournamentProgressPoint> currentPoints = [];

    public void BuildProgressBar(int crowns)
    {
        currentPoints.ForEach(point => point.Object.Destroy());
        currentPoints.Clear();
        for (int i = 1; i <= crowns; i++)
        {
            var point = CrownPoint.Copy(Transform);
            float x = Maths.Lerp(refPointA.LocalPosition.X, refPointB.LocalPosition.X, (float)i / crowns);
            point.Transform.LocalPosition = CrownPoint.Transform.LocalPosition with { X = x };
            point.Object.IsOn = true;
            point.SetCompleted(false);
            currentPoints.Add(point);
        }
    }

    public void UpdateProgressBar(float progress)
    {
        int reached = (int)(Maths.Clamp01(progress) * currentPoints.Count), crowns = 0;
        for (int i = 0; i < reached; i++)
        {
            currentPoints[i].SetCompleted(true);
            if (currentPoints[i].IsCrown) crowns++;
        }
        TournamentMissionTempData.Crowns = crowns;
    }
}
