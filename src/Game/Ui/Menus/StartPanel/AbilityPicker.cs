namespace Halvex.Game;

/// Offers three abilities for this mission. They cost nothing and upset every fight, so only developers see them.
public class AbilityPicker : Component
{
    public List<Button> lista_btn_mejoras = [];

    protected override void OnStarted()
    {
        Object.IsOn = App.IsDeveloper;
        foreach (var (button, offered) in lista_btn_mejoras.Zip(Abilities.Draw(lista_btn_mejoras.Count)))
        {
            button.Text = $"{offered.type} +{MathF.Ceiling(offered.valor)}";
            button.Clicked += () =>
            {
                button.Usable = false;
                Abilities.Apply_Abilitiy(offered);
            };
        }
    }
}
