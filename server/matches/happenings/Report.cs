using vantrel.server.matches.state;

namespace vantrel.server.matches.happenings;

/// <summary>Tells a witness what happens, and by itself whatever looks different afterwards.</summary>
internal sealed class Report(Match match, IWitness witness)
{
    private readonly Dictionary<Entity, Look> looks = [];

    public void Tell(Happening happening) => witness.Hear(match, happening);

    /// <summary>Tells all that has changed in players and cards in play.</summary>
    /// <param name="quietly">Only remembers what they look like.</param>
    public void LookAround(bool quietly = false)
    {
        foreach (var player in match.Players)
        {
            look(player.Entity, Look.At(match, player), quietly);
        }

        foreach (var card in match.InPlay)
        {
            look(card.Entity, Look.At(match, card), quietly);
        }
    }

    /// <summary>Tells at once what has changed in one of them.</summary>
    public void LookAt(Entity entity)
    {
        if (entity.IsPlayer)
        {
            look(entity, Look.At(match, match.Players[entity.Seat]), quietly: false);
        }
        else if (match.Find(entity) is { } card)
        {
            look(entity, Look.At(match, card), quietly: false);
        }
    }

    public void Forget(CardInPlay card) => looks.Remove(card.Entity);

    private void look(Entity entity, Look now, bool quietly)
    {
        var isKnown = looks.TryGetValue(entity, out var before);
        looks[entity] = now;

        if (!quietly && (!isKnown || before != now))
        {
            witness.Hear(match, new Changed(entity, before, now));
        }
    }
}
