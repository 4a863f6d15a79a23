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
    /// <summary>The cards that he played. Power cards count too.</summary>
    public List<Card> Cards { get; } = [];

    /// <summary>How often one of his units, or he himself, attacked.</summary>
    public int Attacks { get; private set; }

    /// <summary>To the enemy player.</summary>
    public int Damage { get; private set; }

    /// <summary>Enemy units that died.</summary>
    public int Kills { get; private set; }

    public int Losses { get; private set; }

    public int Rounds { get; private set; }

    /// <summary>Follows from the match's record alone, so nothing has to be kept while it is played.</summary>
    public static Deeds Of(MatchRecord record, int seat, string feature, bool hasWon)
    {
        var deeds = new Deeds(feature, hasWon);
        record.Repeat(new Witness(deeds, seat));
        return deeds;
    }

    private sealed class Witness(Deeds deeds, int seat) : IWitness
    {
        public void Hear(Match match, Happening happening)
        {
            switch (happening)
            {
                case Play play when play.Seat == seat:
                    deeds.Cards.Add(match.CardOf(play.Card).Card);
                    break;

                case Attacks { With: Act.Attack } attack when seatOf(match, attack.Attacker) == seat:
                    deeds.Attacks++;
                    break;

                case Damage damage when damage.To == Entity.Player(1 - seat):
                    deeds.Damage += damage.Amount;
                    break;

                case Death death when match.CardOf(death.Card).IsUnit:
                    _ = seatOf(match, death.Card) == seat ? deeds.Losses++ : deeds.Kills++;
                    break;

                case TurnBegan turn:
                    deeds.Rounds = turn.Round;
                    break;
            }
        }

        private static int? seatOf(Match match, Entity entity) => entity.IsPlayer ? entity.Seat : match.Find(entity)?.Owner;
    }
}
