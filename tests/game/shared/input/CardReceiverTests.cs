/*
 * Checks how a card on the screen passes input on to whoever handles it. The constructor builds a
 * card whose data is both a card definition and an entity of a match. The tests add handlers for
 * one or both as services, and these write what they are told into the shared list heard, so the
 * order across handlers can be compared.
 */
using vantrel.input;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.tests.input;

public sealed class CardReceiverTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly EventSystem events;
    private readonly DetailedCardInputEventReceiver card;
    private readonly List<string> heard = [];

    public CardReceiverTests()
    {
        events = game.AddEvents();
        card = game.Build<DetailedCardInputEventReceiver>("<SubscriptionProvider/><Selectable/><DetailedCardInputEventReceiver/>");
        var attributes = new MutableAttributes();
        // Both components are needed: the definition handler is called with the first, the match
        // handler with the second.
        card.GetComponent<SubscriptionProvider>()!.Data =
            new DataComposition(new ArchetypeComponent(new ArchetypeID(Guid.Empty), attributes), new EntityComponent(new EntityID(Guid.NewGuid()), attributes));
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    /// <summary>A card of a match is both. Screens come and go, so each time it is asked anew who answers.</summary>
    [Fact]
    public void Card_TellsWhoHandlesItsDefinition_ThenWhoHandlesItInTheMatch()
    {
        // Without a handler, input is dropped quietly and does not throw.
        card.HandleSubmit(new UiEvent(events));
        Assert.Empty(heard);

        // The match handler is added first but heard second, so the order comes from the receiver
        // and not from the order of adding.
        game.AddService<MatchHandler>().Heard = heard;
        game.AddService<DefinitionHandler>().Heard = heard;
        card.HandleSubmit(new UiEvent(events));
        card.HandleCancel(new UiEvent(events));
        Assert.Equal(["definition submit", "match submit", "definition cancel", "match cancel"], heard);
    }

    [Fact]
    public void CardThatAsksFirst_CountsWhenThePlayerHasAgreed()
    {
        game.AddService<MatchHandler>().Heard = heard;
        card.IgnoreStandardSubmit = true;
        card.HandleSubmit(new UiEvent(events));
        Assert.Empty(heard);

        // The confirmation has no input event to pass on, so the handler gets null as the cause.
        card.Event_OnConfirmedSubmit();
        Assert.Equal(["match submit without cause"], heard);
    }

    [Fact]
    public void SecondaryInput_IsForTheSelectedCard()
    {
        game.AddService<DefinitionHandler>().Heard = heard;
        card.OnSecondaryInput();
        Assert.Empty(heard);

        // Selecting the card is itself told to the handler, which is why "definition select" comes
        // before the secondary input.
        events.Select(card.Object);
        card.OnSecondaryInput();
        Assert.Equal(["definition select", "definition secondary"], heard);
    }

    /// <summary>
    /// The type argument decides which part of the card's data a handler answers for.
    /// </summary>
    private abstract class Handler<T>(string name) : Component, IDetailedCardInputEventHandler<T>
    {
        /// <summary>
        /// Set after creation, because AddService makes the component itself. Handlers given the
        /// same list write into one record.
        /// </summary>
        public List<string> Heard { get; set; } = [];

        public void HandleSelectOnCard(T card, UiEvent? cause) => Heard.Add($"{name} select");

        public void HandleSubmitOnCard(T card, UiEvent? cause) => Heard.Add($"{name} submit{(cause is null ? " without cause" : "")}");

        public void HandleCancelOnCard(T card, UiEvent? cause) => Heard.Add($"{name} cancel");

        public void HandleSecondaryInputOnCard(T card) => Heard.Add($"{name} secondary");
    }

    private sealed class DefinitionHandler() : Handler<ArchetypeComponent>("definition");

    private sealed class MatchHandler() : Handler<EntityComponent>("match");
}
