using System.Text.Json;
using vantrel.server.matches.decisions;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;

namespace vantrel.server.conversations.matches;

/// <summary>What a card or player does, and with whom.</summary>
internal sealed class SelectionWithTargetsAndActions : OfferAnswer
{
    /// <summary>An entity with one of its actions, and its targets. Nothing is a pass.</summary>
    public JsonElement? Selection { get; init; }

    protected override bool NamesOneFighter => true;

    protected override Answer? Read(Offer offer, Knowledge known)
    {
        if (Selection is not { ValueKind: not JsonValueKind.Null } selection)
        {
            return Pass;
        }

        var (source, action) = (selection[0][0].GetGuid(), selection[0][1].GetGuid());
        var option = offer.Decision.Options.FirstOrDefault(option => option.Source == known.Find(source) && Actions.Of(option) == action);
        return Choose(option, Read<EntityListTargetResponse?[]>(selection[1]), known);
    }
}
