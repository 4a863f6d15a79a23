using vantrel.localization;

namespace vantrel.notices;

/// <summary>Where notices appear that go by themselves, one below the other.</summary>
public sealed class Toaster : Component
{
    /// <summary>For a quest that has come further.</summary>
    [Authored]
    public SubscriptionProvider ToastPrefab = null!;

    /// <summary>For an achievement that the player has reached.</summary>
    [Authored]
    public SubscriptionProvider AchievementPrefab = null!;

    /// <summary>For a line of text.</summary>
    [Authored]
    public SubscriptionProvider ToastMessagePrefab = null!;

    /// <summary>For a line of text that says what couldn't be done.</summary>
    [Authored]
    public SubscriptionProvider RefusalPrefab = null!;

    /// <summary>From one achievement to the next, in seconds.</summary>
    private const double step = 0.25;

    private (string Text, ToastMessage Message)? last;
    private double nextAchievement;

    /// <summary>Tells the player in a line that something is done. A scene without notices doesn't.</summary>
    public static void Tell(string text) => show(text, static toaster => toaster.ToastMessagePrefab);

    /// <summary>Tells the player in a line what couldn't be done.</summary>
    public static void Refuse(string text) => show(text, static toaster => toaster.RefusalPrefab);

    /// <summary>Removes what is still there, where it would cover something better.</summary>
    public static void Clear()
    {
        if (Finder.TryFind(out Toaster? toaster))
        {
            toaster.Transform.DestroyAllChildren();
        }
    }

    /// <summary>Several achievements at once come one after the other.</summary>
    /// <returns>When the turn of this one is.</returns>
    public double TakeTurn()
    {
        var turn = Math.Max(Time.Unscaled, nextAchievement);
        nextAchievement = turn + step;
        return turn;
    }

    private static void show(string text, Func<Toaster, SubscriptionProvider> prefab)
    {
        // Whoever presses again and again what can't be done sees it said once, not all over the screen.
        if (Finder.TryFind(out Toaster? toaster) && !(toaster.last is var (said, still) && said == text && still.Prolong()))
        {
            var words = L.LT(text);
            var message = new ToastMessage(prefab(toaster), words, toaster.Transform, ReadingTime.Of(words));
            toaster.last = (text, message);
            CommandUtil.Execute(message);
        }
    }
}
