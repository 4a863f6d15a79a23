/*
 * Draws one puzzle from its NodeData and hands a press on to the PuzzleSelectModel of the parent
 * provider. What depends on the node is set in modelChanged, while update compares the shared
 * selection with its own data, so the buttons need not tell one another when it moves. The parent
 * provider has to be found in start before the selection can be read.
 */
using vantrel.campaigns.nodes;
using vantrel.cards.render;
using vantrel.data;
using vantrel.preferences;
using vrk.core.input.modules;
using vrk.core.ui;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.puzzles;

/// <summary>A puzzle of a collection. Its lamp burns once it is solved, and flares the first time that the player sees that.</summary>
public sealed class PuzzleButton : Subscriber<NodeData>, ISelectableValidator
{
    /// <summary>So difficult that there is nothing beyond.</summary>
    private const int mostFlames = 3;

    [Authored]
    private SceneObject chosen = null!;

    [Authored]
    private SceneObject flare = null!;

    [Authored]
    private Icon lamp = null!;

    [Authored]
    private Panel lampRim = null!;

    [Authored]
    private Text title = null!;

    [Authored]
    private Text note = null!;

    [Authored]
    private Art picture = null!;

    [Authored]
    private Icon[] flames = [];

    private SubscriptionProvider screen = null!;

    /// <summary>
    /// Solved puzzles stay playable; without a model nothing is.
    /// </summary>
    public bool Validate => Model?.Status is OpponentStatus.Available or OpponentStatus.Complete;

    public bool enabled => Enabled;

    private PuzzleSelectModel choice => screen.Data!.GetOne<PuzzleSelectModel>();

    public void SelectPuzzle()
    {
        choice.SelectPuzzle(Data);
        StartTask(EventSystem.Current.GoOnFromChoice());
    }

    protected override void start() => screen = SubscriptionProvider.GetParentProvider(this);

    protected override void modelChanged()
    {
        title.Value = Data!.GetOne<NameLookup>().Name ?? "";
        CardImage.Fill(picture, Data.GetOne<ImageLookup>());
        var isSolved = Model!.Status == OpponentStatus.Complete;
        // Solved is asked first, because Validate is true for solved puzzles as well.
        lamp.Symbol = isSolved ? "lamp-lit" : Validate ? "lamp-out" : "lock";
        lampRim.Edge = Color.Parse(isSolved ? "#F0C878" : "#56607F");
        note.Key = isSolved ? "puzzles.done" : Validate ? "puzzles.open" : "landing.locked";
        // Difficulty comes as a number in NodeFrameImage. With "2", the first two flames are
        // bright; text that is no number leaves 0, and all stay dim.
        _ = int.TryParse(Data.GetOne<CampaignNodeVisualData>().NodeFrameImage, out var difficulty);

        for (var i = 0; i < Math.Min(flames.Length, mostFlames); i++)
        {
            flames[i].Tint = Color.Parse(i < difficulty ? "#FFC86A" : "#FFFFFF3C");
        }

        var seen = Finder.FindOrThrow<VtrCloudPrefsProvider>().SeenPuzzleCompletions;

        if (isSolved && !seen.Contains(Model.Node))
        {
            // Remembering the node keeps the flare from coming again at the next model change.
            seen.Add(Model.Node);
            flare.SetActive(true);
        }
    }

    protected override void update()
    {
        base.update();
        chosen.SetActive(choice.SelectedPuzzle == Data);
    }
}
