using vantrel.cards.panels;
using vantrel.match.board;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.dialogs;

/// <summary>
/// Shows a question or a list over the board, a page at a time. Beside the options stands the one at which the player looks, large and
/// explained; before that, the card that asks. The player can put a question aside to look at the board.
/// </summary>
public sealed class ChoiceDialog : AnimatedDialogRenderer
{
    /// <summary>Between an option and the next one, in seconds.</summary>
    private const float delay = 0.04f;

    private const int cardsInRow = 4;
    private const int smallCardsInRow = 5;

    private readonly List<ChoiceOption> shown = [];

    [Authored]
    private Text asker = null!;

    [Authored]
    private Text question = null!;

    /// <summary>Where the options stand. They get smaller together if there are more than fit.</summary>
    [Authored]
    private RowLayout row = null!;

    /// <summary>Where cards stand instead, and are smaller, if there are many to look through.</summary>
    [Authored]
    private RowLayout[] smallRows = null!;

    /// <summary>Shows one card large.</summary>
    [Authored]
    private SubscriptionProvider large = null!;

    /// <summary>Beside it.</summary>
    [Authored]
    private HangerManager explanations = null!;

    [Authored]
    private ChoiceOption cardPrefab = null!;

    [Authored]
    private ChoiceOption textPrefab = null!;

    [Authored]
    private SceneObject previous = null!;

    [Authored]
    private SceneObject next = null!;

    /// <summary>Which page it is, and of how many.</summary>
    [Authored]
    private Text page = null!;

    /// <summary>For lists that ask nothing.</summary>
    [Authored]
    private SceneObject close = null!;

    /// <summary>For lists from which the player may choose.</summary>
    [Authored]
    private SceneObject cancel = null!;

    /// <summary>Puts a question aside.</summary>
    [Authored]
    private SceneObject look = null!;

    /// <summary>All that is seen while it isn't put aside.</summary>
    [Authored]
    private SceneObject covering = null!;

    /// <summary>Leads back to it.</summary>
    [Authored]
    private SceneObject back = null!;

    /// <summary>Goes on without a choice, or with what is chosen so far.</summary>
    [Authored]
    private SceneObject closeButton = null!;

    [Authored]
    private Text closeButtonText = null!;

    /// <summary>Stands in place of the options if there are none.</summary>
    [Authored]
    private SceneObject noResultsFoundText = null!;

    private DialogContent? content;
    private IReadOnlyList<ChoiceOption.Option> options = [];
    private int first;

    /// <summary>Whether it covers the board.</summary>
    public bool IsOpen => DialogState is State.Open or State.Opening && covering.ActiveSelf;

    /// <summary>Whether the player looks at the board before they answer.</summary>
    public bool IsPutAside => DialogState is State.Open or State.Opening && !covering.ActiveSelf;

    /// <summary>Whether there is anything to choose.</summary>
    public bool IsQuestion => content?.IsQuestion == true;

    private bool areMany => options.Count > 2 * cardsInRow && options[0].Card is not null;

    /// <summary>All colours have room beside each other, which cards wouldn't have.</summary>
    private int onePage => options is [{ Card: null }, ..] ? 5 : areMany ? smallRows.Length * smallCardsInRow : cardsInRow;

    private bool isAnswered => DialogState == State.Open && content is { IsCurrent: true };

    /// <summary>Shows something else. It comes once what was there before has gone.</summary>
    public void Open(DialogContent shownNext)
    {
        hide();
        content = shownNext;
        show();
    }

    public void Close()
    {
        hide();
        content = null;
    }

    /// <summary>Shows a card large, with all that can be said about it.</summary>
    public void Explain(DataComposition? card)
    {
        large.SetActive(card is not null);

        if (card == explanations.MozTarget)
        {
            return;
        }

        explanations.Reset(card);

        if (card is not null)
        {
            large.Data = card;
        }
    }

    /// <summary>Does what the player may do in place of a choice.</summary>
    public void GoOn()
    {
        if (isAnswered)
        {
            content!.GoOn();
        }
    }

    /// <summary>The player wants to see the board first.</summary>
    public void Suspend() => cover(false);

    /// <summary>They may have chosen something in a pile meanwhile.</summary>
    public void Resume()
    {
        if (isAnswered)
        {
            refresh(content!);
        }

        cover(true);
    }

    /// <summary>Goes on to the next options, or back.</summary>
    public void TurnPage(int pages)
    {
        first = Math.Clamp(first + (pages * onePage), 0, Math.Max(0, options.Count - 1) / onePage * onePage);
        showPage();
    }

    /// <summary>Nothing that is coming or being put away can be chosen.</summary>
    public void Choose(int index)
    {
        if (isAnswered && content is { IsQuestion: true } asked && index < options.Count && options[index].Selectable)
        {
            asked.Choose(index);

            if (content == asked && asked.IsCurrent)
            {
                refresh(asked);
            }
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        back.SetActive(false);
    }

    protected override bool hasArrived(IReadOnlyList<CardArea> areas) => content!.HasArrived(areas);

    protected override void opening()
    {
        var asked = content!;
        (options, first) = (asked.FindOptions(), 0);
        close.SetActive(asked is { MayClose: true, IsQuestion: false });
        cancel.SetActive(asked is { MayClose: true, IsQuestion: true });
        look.SetActive(!asked.MayClose);
        noResultsFoundText.SetActive(options.Count == 0);
        describe(asked);
        cover(true);
        showPage();
        Explain(asked.Subject ?? options.FirstOrDefault().Card);
    }

    protected override void closing() => back.SetActive(false);

    protected override void closed()
    {
        Explain(null);
        clear();
    }

    private void cover(bool covers)
    {
        covering.SetActive(covers);
        back.SetActive(!covers);
    }

    private void describe(DialogContent asked)
    {
        (asker.Value, question.Value, closeButtonText.Value) = (asked.Asker, asked.Title, asked.WayOut);
        closeButton.SetActive(closeButtonText.Value.Length > 0);
    }

    /// <summary>The same question goes on with the same options, of which some are chosen now or can no longer be.</summary>
    private void refresh(DialogContent asked)
    {
        options = asked.FindOptions();
        describe(asked);

        // The views stay, so that keys go on from where they are.
        for (var i = 0; i < shown.Count; i++)
        {
            shown[i].Show(this, first + i, options[first + i]);
        }
    }

    private void showPage()
    {
        clear();
        var rows = areMany ? smallRows : [row];

        for (var i = first; i < Math.Min(first + onePage, options.Count); i++)
        {
            var view = (options[i].Card is null ? textPrefab : cardPrefab).Copy(rows[shown.Count * rows.Length / onePage].Transform);
            view.Show(this, i, options[i]);
            view.Rise(shown.Count * delay);
            shown.Add(view);
        }

        Array.ForEach(rows, fit);
        previous.SetActive(first > 0);
        next.SetActive(first + onePage < options.Count);
        page.Value = options.Count > onePage ? $"{(first / onePage) + 1} / {(options.Count + onePage - 1) / onePage}" : "";
    }

    private static void fit(RowLayout filled)
    {
        var place = (RectTransform)filled.Transform;
        var (width, height) = (filled.Measure(LayoutAxis.Horizontal).Preferred, filled.Measure(LayoutAxis.Vertical).Preferred);
        place.LocalScale = new Vector3(MathF.Min(1, MathF.Min(place.Size.X / width, place.Size.Y / height)));
    }

    private void clear()
    {
        foreach (var option in shown)
        {
            if (option.Exists())
            {
                option.Object.Destroy();
            }
        }

        shown.Clear();
    }
}
