using vantrel.collection;
using vantrel.navigation;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>Whatever the player does on any screen has one answer, and music goes on all the time.</summary>
public sealed class AnswersTests
{
    private static readonly string[] screens = ["Collection", "gallery", "test/Landing", "test/Prompts"];

    private readonly List<string> faults = [];

    [Fact]
    public void EveryControl_AnswersThePointer()
    {
        using var game = new SignedInGame(scene: "Collection");
        useAll(game, screens, point);
    }

    /// <summary>These bring their own player.</summary>
    [Fact]
    public void EveryOption_AnswersThePointer()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Options");
        useAll(game, ["test/Options"], point);
    }

    [Fact]
    public void EveryControl_AnswersKeys()
    {
        using var game = new SignedInGame(scene: "Collection");
        useAll(game, screens, (game, control, ear) =>
        {
            control.Select();
            note(game, ear, control, "was selected for the player", 0);

            if (control is not InputField)
            {
                game.Input.Press(control is Slider ? Key.LeftArrow : Key.Return);
                note(game, ear, control, "was used", 1);
            }

            var before = EventSystem.Current!.Selected;
            game.Input.Press(Key.DownArrow);

            // Where a control has led into a list of cards, keys walk on there.
            var stays = EventSystem.Current!.Selected == before && !(before.Exists() && before.TryGetComponent<ScrollGrid>(out _));
            note(game, ear, control, "was left", stays ? 0 : 1);
        });
    }

    /// <summary>The mark moves on, a card is enlarged, the next one takes its place, and it is put back, where the player is on it again.</summary>
    [Fact]
    public void Cards_AnswerToo()
    {
        using var game = new SignedInGame(scene: "Collection");
        var ear = new Ear();
        game.WaitForThreads(() => game.Find<CollectionViewProvider>().IsReady);
        var cards = game.All<CardCell>().Where(static cell => cell.ActiveAndEnabled).Take(2).ToArray();
        var answers = new List<string>();
        ear.Take();

        foreach (var card in cards)
        {
            game.Input.MoveMouse(game.Input.PointOf(card));
            listen();
        }

        game.Input.Click(cards[1]);
        listen();

        foreach (var key in (Key[])[Key.RightArrow, Key.Escape, Key.RightArrow, Key.Return, Key.Return])
        {
            game.Input.Press(key);
            listen();
        }

        Assert.Equal(["ui/hover", "ui/hover", "card/flip", "card/flip", "ui/close", "ui/hover", "card/flip", "ui/close"], answers);

        void listen()
        {
            game.RunFrames(8);
            answers.Add(ear.Take().FirstOrDefault(""));
        }
    }

    /// <summary>Without a button that is heard.</summary>
    [Fact]
    public void Dialogs_AnswerWhenEscapeClosesThem()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Options");
        game.Input.Click(game.Find<Button>("open"));
        game.RunFrames(10);
        game.Input.Click(game.Find<Button>("Glossary"));
        game.RunFrames(20);
        var ear = new Ear();

        game.Input.Press(Key.Escape);
        game.RunFrames(20);

        Assert.Equal(["ui/close"], ear.Take());
    }

    private void point(HeadlessGame game, Selectable control, Ear ear)
    {
        game.Input.MoveMouse(1, 1);
        ear.Take();

        // The middle of a slider may be where its handle is.
        var place = game.Input.PointOf(control) - new Vector2(control is Slider ? 80 : 0, 0);
        game.Input.MoveMouse(place);
        note(game, ear, control, "lies under the pointer", 1);
        game.Input.Click(place);

        // What it opens may lie under the pointer, and answers to that.
        note(game, ear, control, "was clicked", 1, besides: "ui/hover");
    }

    /// <summary>Does the same to all controls, those too that come into reach by that.</summary>
    private void useAll(HeadlessGame game, string[] screens, Action<HeadlessGame, Selectable, Ear> use)
    {
        var ear = new Ear();
        var used = new HashSet<Selectable>();

        foreach (var screen in screens)
        {
            game.Open(screen);
            game.WaitForThreads(() => game.All<CollectionViewProvider>().TrueForAll(static view => view.IsReady));
            game.RunFrames(10);
            ear.Take();
            var before = used.Count;

            for (var next = find(); next.Exists(); next = find())
            {
                used.Add(next);
                use(game, next, ear);
            }

            Assert.True(used.Count > before, $"{screen} has no controls.");
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        Selectable? find() => game.All<Selectable>().Find(control => !used.Contains(control) && isInReach(game, control));
    }

    /// <summary>Whether it takes the player to another screen or out of the game, or asks a server that not every scene has.</summary>
    private static bool leads(Selectable control) =>
        control.Object.GetComponentInParents<ChangeGlobalNavParent>().Exists() || control.Name is "signOut" or "quit" or "delete" or "resend";

    /// <summary>Whether a click in its middle reaches it.</summary>
    private static bool isInReach(HeadlessGame game, Selectable control)
    {
        if (!control.ActiveAndEnabled || !control.IsInteractable() || control is ScrollBar or ScrollGrid || leads(control))
        {
            return false;
        }

        var hits = new List<PointerHit>();
        EventSystem.Cast(game.Input.PointOf(control), hits);
        return hits is [var first, ..] && UiEvents.Down.FindHandler(first.Object) == control.Object;
    }

    private void note(HeadlessGame game, Ear ear, Selectable control, string what, int answers, string besides = "")
    {
        game.RunFrames(8);

        if (Array.FindAll(ear.Take(), sound => sound != besides) is var heard && heard.Length != answers)
        {
            faults.Add($"{control.Transform.TransformHierarchy()} {what} and answered: {string.Join(", ", heard)}");
        }

        if (!ear.Now.Contains("music/menu"))
        {
            faults.Add($"{control.Transform.TransformHierarchy()} {what}, and there is no music.");
        }
    }
}
