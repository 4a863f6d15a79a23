using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.records;

namespace vantrel.server.quests;

/// <summary>What a player did in a match. Quests and achievements know nothing else of it.</summary>
/// <param name="Feature">What it was played for, as clients call it.</param>
internal sealed record Deeds(string Feature, bool HasWon)
{
    /// <summary>With it each has had two turns. Before that nobody has played.</summary>
    private const int leastTurns = 5;

    /// <summary>The cards that they played. Power cards count too.</summary>
    public List<Card> Cards { get; } = [];

    /// <summary>The cards that the enemy played. Of what else they had the player may know nothing.</summary>
    public List<Card> EnemyCards { get; } = [];

    /// <summary>How often one of their units, or they themselves, attacked.</summary>
    public int Attacks { get; private set; }

    /// <summary>To the enemy player.</summary>
    public int Damage { get; private set; }

    /// <summary>Enemy units that died.</summary>
    public int Kills { get; private set; }

    public int Losses { get; private set; }

    /// <summary>Those of both players, of all games together.</summary>
    public int Turns { get; private set; }

    /// <summary>The player's own among them.</summary>
    public int OwnTurns { get; private set; }

    /// <summary>What the player has lost of their health, even if they have it again.</summary>
    public int Wounds { get; private set; }

    public bool WentFirst { get; private set; }

    /// <summary>At the end.</summary>
    public int Health { get; private set; }

    /// <summary>Whether it was played from its beginning.</summary>
    public bool IsWhole { get; private set; } = true;

    public bool HasGivenUp { get; private set; }

    /// <summary>Before anybody has played.</summary>
    public bool HasGivenUpAtOnce => HasGivenUp && Turns < leastTurns;

    /// <summary>
    /// Follows from what was decided alone, so nothing has to be kept while a match is played. To play it again takes a while: nobody who
    /// has the database may do it.
    /// </summary>
    /// <param name="games">One, or several that were played for the same result.</param>
    public static Deeds Of(IEnumerable<MatchRecord> games, int seat, string feature, bool hasWon)
    {
        var deeds = new Deeds(feature, hasWon);

        foreach (var game in games)
        {
            deeds.IsWhole &= !game.Setup.IsMidway;
            game.Repeat(new Witness(deeds, seat, deeds.Turns));
        }

        return deeds;
    }

    private sealed class Witness(Deeds deeds, int seat, int turnsBefore) : IWitness
    {
        public void Hear(Match match, Happening happening)
        {
            switch (happening)
            {
                case Play play:
                    (play.Seat == seat ? deeds.Cards : deeds.EnemyCards).Add(match.CardOf(play.Card).Card);
                    break;

                case Attacks { With: Act.Attack } attack when seatOf(match, attack.Attacker) == seat:
                    deeds.Attacks++;
                    break;

                case Damage damage when damage.To == Entity.Player(1 - seat):
                    deeds.Damage += damage.Amount;
                    break;

                case Damage damage when damage.To == Entity.Player(seat):
                    deeds.Wounds += damage.Amount;
                    break;

                case Death death when match.CardOf(death.Card).IsUnit:
                    _ = seatOf(match, death.Card) == seat ? deeds.Losses++ : deeds.Kills++;
                    break;

                case TurnBegan turn:
                    deeds.WentFirst |= deeds.Turns == 0 && turn.Seat == seat;
                    deeds.Turns = turnsBefore + turn.Round;
                    deeds.OwnTurns += turn.Seat == seat ? 1 : 0;
                    break;

                case MatchEnded ended:
                    deeds.HasGivenUp = ended.Why == Ending.Resigned && ended.Winner != seat;
                    deeds.Health = match.Players[seat].Health;
                    break;
            }
        }

        private static int? seatOf(Match match, Entity entity) => entity.IsPlayer ? entity.Seat : match.Find(entity)?.Owner;
    }
}
