using vantrel.store.singles;
using vrk.engine.ui;

namespace vantrel.testing.curious.promises;

/// <summary>Something that always holds for players. It looks on, and says what is wrong.</summary>
internal abstract class Promise
{
    /// <summary>
    /// How often there was something to check. Much is known by the name that its content gives it: if that changes, nothing is found any more, and
    /// so nothing wrong either.
    /// </summary>
    public int Checks { get; protected set; }

    /// <summary>The player is about to press.</summary>
    public virtual IEnumerable<string> Press(Sight sight) => [];

    /// <summary>The server has entered something, which follows from the last press. What the player began with comes before the first one.</summary>
    public virtual IEnumerable<string> Enter(string cause, (string What, int Amount)[] changes) => [];

    /// <summary>All that the player meant to do is done.</summary>
    public virtual IEnumerable<string> After(HeadlessGame game) => [];
}

/// <summary>What a player has before them as they press.</summary>
/// <param name="Game">Shows it.</param>
/// <param name="Control">What would take the press; null if nothing does.</param>
/// <param name="Place">Where the pointer is.</param>
/// <param name="IsHasty">Whether they press the same place again, without having looked what is there now.</param>
/// <param name="IsByKey">Whether they have no pointer.</param>
/// <param name="IsUnheard">Whether the server gives no answer. It may enter only now what the press before has brought.</param>
internal sealed record Sight(HeadlessGame Game, Selectable? Control, Vector2 Place, bool IsHasty, bool IsByKey, bool IsUnheard)
{
    /// <summary>How many copies of a card the player has traded. They pay as they leave it.</summary>
    public int TradedCopies { get; } = TradedIn(Game);

    public static int TradedIn(HeadlessGame game) => game.All<TradeRenderer>().Sum(static trade => trade.Model?.PendingDelta ?? 0);
}
