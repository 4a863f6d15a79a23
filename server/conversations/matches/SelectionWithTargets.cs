/*
 * Answers with the offer's first option and the targets that the client sent for it. No selection
 * is a pass, while one that can't be read is caught in OfferAnswer and gives no answer.
 */
using System.Text.Json;
using vantrel.server.matches.decisions;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;

namespace vantrel.server.conversations.matches;

/// <summary>What an ability, or the rules themselves, wanted to know.</summary>
internal sealed class SelectionWithTargets : OfferAnswer
{
    public JsonElement? Selection { get; init; }

    /// <summary>
    /// An offer without options, or a null among the target lists, makes Choose return null.
    /// </summary>
    protected override Answer? Read(Offer offer, Knowledge known) => Selection is { ValueKind: not JsonValueKind.Null } selection
        ? Choose(offer.Decision.Options.FirstOrDefault(), Read<Chosen>(selection).TargetResponses, known)
        : Pass;

    private sealed record Chosen(Guid EntityID, EntityListTargetResponse?[] TargetResponses);
}
