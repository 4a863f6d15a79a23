using vantrel.server.accounts;

namespace vantrel.server.situations;

/// <summary>The player finds themselves in a match against the computer once they have signed in.</summary>
/// <param name="match">As matches are written down: a seed, their side and the other one, who begins. Or the name of a guided one.</param>
/// <param name="winsNeeded">How many games one of them has to win.</param>
internal abstract class MatchSituation(string match, int winsNeeded = 1) : Situation
{
    public const string OneAttackFromWinning =
        "7 kindling;hand=1.1,1.9;power=5x1.1;play=1.7,1.8 high-water;health=2;hand=2x1.4;power=5x1.4 1.begins";

    /// <summary>As matches are written down.</summary>
    public string Match => match;

    /// <summary>What the opponent says to whoever asks for the match, as the key of a text; none for nothing.</summary>
    public virtual string? Words => null;

    public sealed override void Prepare(Account account)
    {
        new FullCollection().Prepare(account);
        matches.live.PreparedMatch.SetForSignIn(account, match, winsNeeded);
        Adjust(account);
    }

    /// <summary>Changes what all others have in common.</summary>
    protected virtual void Adjust(Account account)
    {
    }
}

/// <summary>The first hand was just dealt.</summary>
internal sealed class MatchBegins() : MatchSituation("7 kindling high-water");

/// <summary>Both have units, power and cards.</summary>
internal sealed class MatchMidway() : MatchSituation(
    "7 kindling;health=18;hand=1.1,1.9,1.11,1.13;power=5x1.1;play=1.7,1.8+1.13,1.10;void=1.9 " +
    "high-water;health=16;hand=2x1.4,1.47;power=5x1.4;play=1.43,1.45,1.46 1.begins");

/// <summary>The player holds a card of every kind, and has power and influence for all of them.</summary>
internal sealed class MatchOneOfEachKind() : MatchSituation(
    "7 kindling;hand=1.1,1.10,1.18,1.11,1.15,1.13,1.64,1.41,1.17,2.4;power=10x1.1,5x1.3,5x1.5;play=1.7 " +
    "high-water;hand=2x1.4;power=4x1.4;play=1.43,1.45+1.35 1.begins");

/// <summary>The enemy has little health left, and nobody who could block.</summary>
internal sealed class MatchOneAttackFromWinning() : MatchSituation(OneAttackFromWinning)
{
    public override string? Words => "situation.last.attack";
}

/// <summary>The same in the first game of a match that is won with two.</summary>
internal sealed class MatchOfThreeGames() : MatchSituation(
    "7 kindling;hand=1.1,1.9;power=5x1.1;play=1.7,1.8;sideboard=2x1.67,1.70 high-water;health=2;hand=2x1.4;power=5x1.4 1.begins", winsNeeded: 2);

/// <summary>The player holds a card that fetches others from their market.</summary>
internal sealed class MatchWithMarket() : MatchSituation(
    "7 kindling;hand=1.73,1.1;power=5x1.1;play=1.7;market=1.11,1.13,1.10 high-water;hand=2x1.4;power=4x1.4;play=1.43 1.begins");

/// <summary>The player holds spells of colours that they have no influence of, and needs none.</summary>
internal sealed class MatchWithFreeSpells() : MatchSituation(
    "7 kindling;hand=1.64,1.47,1.11,1.43,2.23;power=7x1.1;play=1.7,3.22 high-water;hand=2x1.4;power=4x1.4;play=1.43 1.begins");

/// <summary>Both players have premium cards of every kind beside plain ones.</summary>
internal sealed class MatchWithPremiumCards() : MatchSituation(
    "7 kindling;hand=1.38,1.1p,1.10p,1.10,1.11p,1.13p,2.4p;power=7x1.1,1.3;play=1.7p,1.7,1.18p,1.18+1.13p+1.64p,2.4p,2.4,1.17p;void=1.11,1.11p " +
    "high-water;hand=2x1.4;power=4x1.4;play=1.43p,1.43,1.46p,2.19p,1.52p;void=1.47p 1.begins");

/// <summary>Both have more units than fit into a row, and the player more relics than have a place.</summary>
internal sealed class MatchManyUnits() : MatchSituation(
    "7 kindling;health=18;hand=1.1,1.9,1.11;power=5x1.1;play=1.7,1.7,1.7,1.8+1.13,1.8,1.10,1.10,1.7,1.8,1.41,1.52,1.41,2.27,1.52,1.41;void=1.9,1.11,1.7,1.13,1.8,1.1,1.10 high-water;health=16;hand=2x1.4;power=5x1.4;play=1.43,1.43,1.45,1.46,1.46,1.43 1.begins");

/// <summary>The player has just been introduced, and holds cards with keywords that they don't know yet.</summary>
internal sealed class MatchWithNewWords() : MatchSituation(
    "7 kindling;hand=1.1,1.14,1.16,1.10,1.22;power=5x1.1;play=1.7 high-water;hand=2x1.4;power=4x1.4;play=1.43 1.begins")
{
    protected override void Adjust(Account account) => JustIntroduced.PassIntroduction(account);
}
