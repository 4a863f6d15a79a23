using vantrel.cards.panels;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.dialogs;

/// <summary>
/// The one dialog over the board. It asks whatever can't be answered on the board itself, and lists the cards of piles. Beside the options it
/// shows the one at which the player looks, large and explained; before that, the card that asks. The player can put a question aside to look
/// at the board.
/// </summary>
public sealed class ChoiceDialog : Component
{
    private const int onePage = 4;

    /// <summary>Between an option and the next one, in seconds.</summary>
    private const float delay = 0.04f;

    private readonly List<ChoiceOption> shown = [];

    [Authored]
    private SceneObject content = null!;

    [Authored]
    private Text asker = null!;

    [Authored]
    private Text question = null!;

    /// <summary>Where the options stand. They get smaller together if there are more than fit.</summary>
    [Authored]
    private RowLayout row = null!;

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

    private IReadOnlyList<ChoiceOption.Option> options = [];
    private Action<int>? answer;
    private Action? goOn;
    private bool isList;
    private int first;

    /// <summary>Whether it covers the board.</summary>
    public bool IsOpen => content.ActiveSelf;

    /// <summary>Whether there is anything to choose.</summary>
    public bool IsQuestion => answer is not null;

    /// <param name="from">Who asks; empty for nobody.</param>
    /// <param name="words">What is asked.</param>
    /// <param name="choices">The options.</param>
    /// <param name="choose">Gets the number of the chosen one; null where there is nothing to choose.</param>
    /// <param name="about">The card that asks. Without one, the first that is an option shows large.</param>
    /// <param name="mayClose">Whether the player may leave it at that.</param>
    public void Open(
        string from, string words, IReadOnlyList<ChoiceOption.Option> choices, Action<int>? choose, DataComposition? about = null, bool mayClose = false)
    {
        (options, answer, isList, first) = (choices, choose, mayClose, 0);
        (asker.Value, question.Value) = (from, words);
        close.SetActive(mayClose && choose is null);
        cancel.SetActive(mayClose && choose is not null);
        noResultsFoundText.SetActive(choices.Count == 0);
        ShowCloseButton("", null);
        Resume();
        showPage();
        Explain(about ?? choices.FirstOrDefault().Card);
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

    /// <summary>The same question goes on with the same options, of which some are chosen now or can no longer be.</summary>
    public void Refresh(IReadOnlyList<ChoiceOption.Option> choices)
    {
        options = choices;

        // The views stay, so that keys go on from where they are.
        for (var i = 0; i < shown.Count; i++)
        {
            shown[i].Show(this, first + i, options[first + i]);
        }
    }

    /// <summary>Lets the player say no to a question, or that it is enough.</summary>
    /// <param name="words">What the button says; empty if the question needs an answer.</param>
    /// <param name="press">What it does.</param>
    public void ShowCloseButton(string words, Action? press)
    {
        goOn = press;
        closeButtonText.Value = words;
        closeButton.SetActive(words.Length > 0);
    }

    public void GoOn() => goOn?.Invoke();

    public void Close()
    {
        answer = null;
        Explain(null);
        content.SetActive(false);
        back.SetActive(false);
        clear();
    }

    /// <summary>The player wants to see the board first.</summary>
    public void Suspend()
    {
        content.SetActive(false);
        back.SetActive(true);
    }

    public void Resume()
    {
        content.SetActive(true);
        look.SetActive(!isList);
        back.SetActive(false);
    }

    /// <summary>Goes on to the next options, or back.</summary>
    public void TurnPage(int pages)
    {
        first = Math.Clamp(first + (pages * onePage), 0, Math.Max(0, options.Count - 1) / onePage * onePage);
        showPage();
    }

    /// <summary>Nothing that is being put away can still be chosen.</summary>
    public void Choose(int index)
    {
        if (IsOpen && index < options.Count && options[index].Selectable)
        {
            answer?.Invoke(index);
        }
    }

    protected override void OnCreated() => Close();

    private void showPage()
    {
        clear();

        for (var i = first; i < Math.Min(first + onePage, options.Count); i++)
        {
            var view = (options[i].Card is null ? textPrefab : cardPrefab).Copy(row.Transform);
            view.Show(this, i, options[i]);
            view.Rise(shown.Count * delay);
            shown.Add(view);
        }

        var place = (RectTransform)row.Transform;
        place.LocalScale = new Vector3(MathF.Min(1, place.Size.X / row.Measure(LayoutAxis.Horizontal).Preferred));

        previous.SetActive(first > 0);
        next.SetActive(first + onePage < options.Count);
        page.Value = options.Count > onePage ? $"{(first / onePage) + 1} / {(options.Count + onePage - 1) / onePage}" : "";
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
