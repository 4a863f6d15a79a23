using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.conversations;
using vantrel.server.economy.ledger;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.situations;
using vantrel.server.wire;

namespace vantrel.server.looks;

/// <summary>The totems that stand beside players in matches. Each colour has one, which grows as that colour is played.</summary>
internal static class Totems
{
    /// <summary>The attributes in which accounts have how tall their totems are, by colour.</summary>
    private static readonly int[] levels = [401033, 401034, 401036, 401037, 401035];

    /// <summary>At which level of its colour a totem gets its second head and its third, and wakes up.</summary>
    private static readonly int[] steps = [4, 10, 15];

    public static int LevelOf(Color color) => levels[(int)color];

    /// <summary>How tall the totem of a colour is, from 0 to 3.</summary>
    public static int HeightAt(int colorLevel) => steps.Count(step => colorLevel >= step);

    /// <summary>Whether a totem becomes taller, or wakes up, just when its colour gets there.</summary>
    public static bool GrowsAt(int colorLevel) => steps.Contains(colorLevel);

    /// <summary>From which new players choose their first.</summary>
    public static IEnumerable<Belonging> ChoicesIn(CardSet cards) => cards.Belongings.Where(static one => one.Grows);

    public static Belonging? OfColor(CardSet cards, Color color) => ChoicesIn(cards).FirstOrDefault(one => one.Colors[0] == color);

    /// <summary>Has accounts that begin in the middle have the totem and the portrait that their player would have chosen long ago.</summary>
    public static void Begin(LocalServer server, Account account)
    {
        var cards = server.Cards.Set;

        if ((Situation.Of(account).FirstTotem ?? (server.Settings.AsksForLooks ? null : Color.Primal)) is not { } color
            || account.Read<bool>(AccountAttributes.HasChosenTotem)
            || OfColor(cards, color) is not { } totem)
        {
            return;
        }

        Choose(server, account, totem);

        if (account.Read<Guid>(MatchAttributes.AvatarID) == Guid.Empty)
        {
            account.Write(new GameAttribute(MatchAttributes.AvatarID, cards.Belongings.First(static one => one.Kind == BelongingKind.Avatar).ID));
        }
    }

    /// <summary>Gives a player their first totem, once.</summary>
    public static void Choose(LocalServer server, Account account, Belonging totem)
    {
        Change[] gained = Ownership.Of(account, server.Cards).ContainsKey(totem.ID) ? [] : [new Copies(totem.ID, 1, IsTradable: false)];
        server.Ledger.Enter(account, "first totem", "The first totem", gained, () =>
        {
            GameAttribute[] chosen = [new(AccountAttributes.Totem, totem.ID), new(AccountAttributes.HasChosenTotem, true)];
            account.Write(chosen);
            server.Registry.Of(account)?.SendOnceStored(new AccountPropertiesUpdated(account.ID, chosen));
        });
    }
}

/// <summary>Asks which totems a new player can have.</summary>
internal sealed class VantrelRequestFreeTotemChoices : Request
{
    protected override void Answer(Session session, Account account) =>
        session.Send(new VantrelFreeTotemChoices([.. Totems.ChoicesIn(session.Server.Cards.Set).Select(static one => one.ID)]));
}

internal sealed record VantrelFreeTotemChoices(Guid[] Choices);

/// <summary>The player takes one of them. One that wasn't offered stands for the first.</summary>
internal sealed class VantrelFreeTotemSelection : Request
{
    public Guid? Choice { get; init; }

    protected override void Answer(Session session, Account account)
    {
        Belonging[] choices = [.. Totems.ChoicesIn(session.Server.Cards.Set)];
        Totems.Choose(session.Server, account, choices.FirstOrDefault(one => one.ID == Choice) ?? choices[0]);
    }
}
