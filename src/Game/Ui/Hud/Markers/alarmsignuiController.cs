namespace Halvex.Game;

/// Makes one warning sign for each enemy who is about to raise the alarm or harasses somebody, and for each live grenade.
public class alarmsignuiController : Component
{
    public alarmsignui alarmui_template;

    public readonly List<alarmsignui> alarmsigns_list = [];

    public void newAlarm(EnemyController enemylinked)
    {
        if (!alarmsigns_list.Exists(sign => sign.enemylinked == enemylinked)) NewSign().enemylinked = enemylinked;
    }

    public void newAlarm(GrenadeController grenadelinked)
    {
        if (!alarmsigns_list.Exists(sign => sign.grenadelinked == grenadelinked)) NewSign().grenadelinked = grenadelinked;
    }

    public void HideAlarm(alarmsignui alarmtohide) => alarmsigns_list.Remove(alarmtohide);

    protected override void OnCreated() => alarmui_template.Object.IsOn = false;

    alarmsignui NewSign()
    {
        alarmsignui sign = alarmui_template.Copy(alarmui_template.Transform.Parent);
        sign.alarmcontroller = this;
        sign.Object.IsOn = true;
        alarmsigns_list.Add(sign);
        return sign;
    }
}
