/*
 * Keeps what a player has settled between two games, namely readiness and turn order, and writes
 * it to the session whenever one of them is set. Entering the node starts the clock on the match's
 * sidedeck data. From then on the public methods change the state and tell sends it. The node can
 * be neither advanced nor cancelled, and the members that would lead on or build an answer throw.
 */
using vantrel.match.selection.messages;
using vantrel.match.state;
using vrk.core.decks;
using vrk.core.match.selection;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>
/// The time between two games of a match, in which players change their decks. The server hears of every change at once, and
/// ends the time itself: there is no answer.
/// </summary>
public sealed class VantrelSideboardSelectionNode(VantrelSideboardSelectionRequired message, ISelectionNodeFactory factory)
    : RootSelection(message, factory), ISideboardChoice
{
    public bool SideboardRequired => message.Required;

    /// <summary>
    /// Whoever lost begins unless they say otherwise: with Loser true, the first message already
    /// carries true.
    /// </summary>
    public bool GoingFirst { get; private set; } = message.Loser;

    /// <summary>Whoever has lost the last game chooses who begins.</summary>
    public bool CanChooseOrder => message.Loser;

    public bool IsReady { get; private set; }

    public SerializableDeck? InitialDeck => message.Deck;

    public override bool MayAdvance => false;

    public override bool MayCancel => false;

    public override ISelectionNode NodeToAdvanceTo => throw new InvalidOperationException("SideboardSelection may not advance.");

    protected override bool hasClearableState => false;

    public void ChooseTurnOrder(bool first)
    {
        // Unlike readiness, this is sent even if the value stays the same.
        GoingFirst = first;
        tell();
    }

    public void Ready()
    {
        // Only a real change is sent, so a second call in a row writes nothing.
        if (!IsReady)
        {
            IsReady = true;
            tell();
        }
    }

    public void Unready()
    {
        if (IsReady)
        {
            IsReady = false;
            tell();
        }
    }

    public void SelectDeck(SerializableDeck deck)
    {
        // The deck goes out before the readiness. If the player is ready already, Ready does
        // nothing and the deck is the only message.
        SessionProvider.Find().Write(Outgoing.SideboardSelectionDeckSaved(message, deck));
        Ready();
    }

    protected override void enter(bool fromCancel)
    {
        if (CurrentMatch.Instance is var match && match.Exists())
        {
            // The clock gets a start and an end: a CurrentTime of 100 and an OfferLength of 30
            // give 100 and 130.
            match.SidedeckData?.GetOne<SidedeckTimerData>().Set(message.CurrentTime, message.CurrentTime + message.OfferLength);
        }
    }

    protected override void clearState()
    {
    }

    protected override object getResponseMessage(bool cancelled) =>
        throw new InvalidOperationException("SideboardSelection may not be responeded to.");

    private void tell() => SessionProvider.Find().Write(Outgoing.SideboardSelection(message, IsReady, GoingFirst));
}
