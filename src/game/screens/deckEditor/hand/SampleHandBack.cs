using vantrel.cards.archetypes;
using vantrel.decks.model;
using vantrel.looks;
using vantrel.profile;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.engine.drawing;

namespace vantrel.deckEditor.hand;

/// <summary>Shows the card back with which the deck is played: its own, or else that of the player's account.</summary>
public sealed class SampleHandBack : SampleHandSubscriber
{
    [Authored]
    private Art art = null!;

    protected override void render()
    {
        var chosen = Finder.FindOrThrow<DeckEditScene>().Model.GetCosmeticsArchetypeList(DeckConstants.CARD_BACK_PILE) is [var own, ..]
            ? own
            : CardBackUtil.GetSelectedCardBackID(AccountProvider.Find().Account);

        if (Archetypes.Find().TryGetArchetype(SelectedCardBackProvider.Reach(chosen), out var back)
            && back.GetAttribute(VantrelAttributes.CardImage).Value is { Length: > 0 } image)
        {
            art.Of = image;
        }
    }
}
