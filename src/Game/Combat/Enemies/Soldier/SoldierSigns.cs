namespace Halvex.Game;

/// The panel over a soldier's head: his health, and a sign for what he is thinking.
public class SoldierSigns : Component
{
    const float FadeInTime = 0.25f;
    const float FadeOutTime = 1;
    const float ShownTime = 5;

    static readonly Color SuspicionColor = new(1, 0.92156863f, 0.015686275f, 1);
    static readonly Color AlarmColor = new(1, 0, 0, 1);

    public Group canvasgroup;
    public Image damage_slider;

    /// The plain marker, coloured by how dangerous he is.
    public Graphic alert_standard_image;

    /// The round sign, with its gauge and its question or exclamation mark.
    public SceneObject alert_suspicious_image;
    public Image suspicious_sliderfill;
    public Graphic alert_yellow_image;
    public Graphic alert_detectado_image;

    float shownUntil;

    protected override void OnFrame()
    {
        bool isShown = Time.Now < shownUntil;
        canvasgroup.Alpha =
            Maths.MoveTowards(canvasgroup.Alpha, isShown ? 1 : 0, Time.Delta / (isShown ? FadeInTime : FadeOutTime));
    }

    public void activarCanvasGroup(bool stays) => shownUntil = stays ? float.MaxValue : Time.Now + ShownTime;

    public void desactivarCanvasGroup() => shownUntil = 0;

    public void desactivarCanvasGroupNow()
    {
        desactivarCanvasGroup();
        canvasgroup.Alpha = 0;
    }

    public void ShowHealth(float share) => damage_slider.Fill = share;

    public void ShowDanger(Color color) => alert_standard_image.Color = color;

    public void ShowSuspicion(float share) => ShowSign(isAlarm: false, share);

    public void ShowAlarm(float share) => ShowSign(isAlarm: true, share);

    public void ShowDetected() => ShowSign(isAlarm: true, 0);

    public void FillSign(float share) => suspicious_sliderfill.Fill = share;

    public void hideAwareSign() => alert_suspicious_image.IsOn = false;

    void ShowSign(bool isAlarm, float share)
    {
        alert_suspicious_image.IsOn = true;
        alert_yellow_image.Enabled = !isAlarm;
        alert_detectado_image.Enabled = isAlarm;
        suspicious_sliderfill.Color = isAlarm ? AlarmColor : SuspicionColor;
        FillSign(share);
    }
}
