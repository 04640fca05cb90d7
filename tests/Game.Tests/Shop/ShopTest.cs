namespace Halvex.Tests;

/// A player who has reached the shop, and has seen what the hub brings up by itself.
public abstract class ShopTest : MenuTest
{
    protected static OfferPopUp? ShownOffer => Scene.Find<OfferPopUp>();

    protected static OfferPack Offer(string name) => Resources.Load<OfferPack>("Data/products/packs/OffersPackList/" + name);

    protected static void Reach(string mission, string edition = "first", bool isQuiet = true)
    {
        introScript.RecordInstall();
        Edition.Find(edition).Install();
        Milestone.After(mission).Reach();
        if (!isQuiet) return;

        SkipDailyBonus();
        foreach (OfferPack offer in PurchaseablePackUtils.ReachedOffers(Clock.UtcNow))
            PurchaseablePackUtils.SetMessageShowed(offer, offer.TimesToShow.Count - 1);
    }

    /// As if he had taken today's.
    protected static void SkipDailyBonus()
    {
        SavedData.SaveBool("dbg", true);
        SavedMoment.Write("dbate", Clock.UtcNow);
    }

    protected static void UseZone(int hours) =>
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(hours), "test", "test");

    protected static void SetLocalTime(string time) => Clock.UtcNow = DateTime.Parse(time) - Clock.Zone.BaseUtcOffset;

    protected static void Pass(double hours) => Clock.UtcNow += TimeSpan.FromHours(hours);

    /// Scrolls to a button of the shop's strip and clicks it.
    protected static void ClickTile(string product)
    {
        Bar.GoldPanel.Scroll.ScrollTo(Box.Of(Scene.FindObject(product)));
        Frames(2);
        Click(product + "/Buy");
    }

    protected static void Pay()
    {
        Assert.True(Purchases.IsAsking, "The store does not ask");
        Tap(Key.Enter);
    }

    protected static void WatchVideo()
    {
        Assert.NotNull(Scene.Find<IslandSpot>());
        Seconds(4.5f);
    }

    /// Kills the game, and starts it again at the same hour.
    protected static void Restart()
    {
        var (now, zone) = (Clock.UtcNow, Clock.Zone);
        Relaunch();
        (Clock.UtcNow, Clock.Zone) = (now, zone);
        Startup.Enter(MenuRoutes.Hub, null);
        Seconds(0.6f);
    }
}
