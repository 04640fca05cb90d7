/*
 * Gathers the worth of the reward cards through AddCoins or AddEventTokens, of which isToken lets
 * just one take effect, and pays the sum again for a watched video. The inherited RequestVideo
 * asks for the video; its callback runs Pay first and then, if the panel still exists, Refresh.
 * checkOK doubles as the record of the payment: once it is on, both adders do nothing and Refresh
 * dims the panel.
 */
namespace Halvex.Game;

/// On the reward screen: a video pays the money, or the event tokens, of its cards once more.
public class videoRewardafterRecompensa : VideoRewardPanel
{
    const int CountSteps = 20;
    const float StepSeconds = 0.05f;
    const float TakenAlpha = 0.5f;

    public Label cointtext;
    public SceneObject checkOK;
    public int defaultcoins = 500;
    public int defaulttokens = 15;
    public bool isToken;
    public Image icon;

    int collected;
    DataEventToken.Type? tokenType;
    Routine? counting;

    protected override (string, string) Slot => ("doublemoney", "PLmultipliercoin");

    /// <summary>
    /// Falls back to a default while nothing has been collected: with the values set above, 500
    /// coins or 15 tokens.
    /// </summary>
    int Amount => collected > 0 ? collected : isToken ? defaulttokens : defaultcoins;

    public void AddCoins(int coins)
    {
        if (checkOK.IsOn || isToken) return;

        collected += coins;
        StopRoutine(counting);
        if (IsRunning) counting = StartRoutine(CountUp(coins));
        else ShowAmount(Amount);
    }

    public void AddEventTokens(int coins, DataCard._tiposrareza newrareza)
    {
        if (checkOK.IsOn || !isToken) return;

        collected += coins;
        tokenType = (DataEventToken.Type)(newrareza - DataCard._tiposrareza.event_token_zombie);
        icon.Picture = LoadCartas.FindCard((int)newrareza)?.card_jpg_texture_delayed?.Value;
        Refresh();
    }

    /// Without a kind of token there is nothing that the token button could pay.
    public override void Refresh()
    {
        RootCanvas.Show(!isToken || tokenType != null);
        ShowOnly(checkOK.IsOn ? null : VideoButton);
        ShowAmount(Amount);
        if (checkOK.IsOn) (RootCanvas.Alpha, RootCanvas.Reacts) = (TakenAlpha, false);
    }

    protected override void Pay()
    {
        checkOK.IsOn = true;
        if (tokenType is { } type) CanvasUIUpper.Obtain().AddEventTokens(Amount, type);
        else CanvasUIUpper.Obtain().AddMoney(Amount);
        FirebaseMetrics.earn_virtual_currency(isToken ? "EVENTTOKEN" : "MONEY", Amount, Slot.Item1);
    }

    void ShowAmount(int amount) => cointtext.SetNumber(amount, "+{0}");

    IEnumerator CountUp(int added)
    {
        for (int step = 1; step <= CountSteps; step++)
        {
            // Multiplied before it is divided, since step / CountSteps alone is 0 in whole numbers
            // until the last step. With 100 added to 200, step 1 shows 205 and step 20 shows 300.
            ShowAmount(collected - added + added * step / CountSteps);
            yield return Wait.Seconds(StepSeconds);
        }
    }
}
