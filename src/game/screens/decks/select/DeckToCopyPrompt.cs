using vantrel.data;
using vrk.core.decks;
using vrk.core.ui.prompts;

namespace vantrel.decks.select;

/// <summary>Has the player choose the deck of which they want a copy.</summary>
public sealed class DeckToCopyPrompt(IEnumerable<DeckComponent> decks) : DismissablePrompt, IPromptWithData, IResolvablePrompt<DeckComponent>
{
    public DataComposition PromptData { get; } =
        new(new BasicName(L.LT("decks.missing.copy")), new BasicDataList(decks.Select(static deck => deck.Composition!)));

    /// <summary>Null for none.</summary>
    public DeckComponent? Result { get; private set; }

    public void Resolve(DeckComponent result)
    {
        Result = result;
        Dismiss();
    }
}

public sealed class DeckToCopyPromptBehaviour : PromptBehaviour<DeckToCopyPrompt>
{
    /// <summary>For a list of decks.</summary>
    public void Event_Choose(object deck) => Prompt!.Resolve(((DataComposition)deck).GetOne<DeckComponent>());

    public void Event_Dismiss() => Prompt!.Dismiss();
}
