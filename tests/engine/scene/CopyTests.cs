/*
 * Checks what Copy carries over to the new tree. The first test fills a Row with the kinds of
 * members a component may have, copies it and looks at which came along, which stayed behind and
 * where the references now point. The other two copy out of an inert tree and onto a parent of
 * another size.
 */
using vrk.testing;

namespace vrk.engine.tests.scene;

public sealed class CopyTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Copy_TakesAuthoredMembers_AndPointsItsReferencesIntoItself()
    {
        var outside = new SceneObject("outside");
        var row = game.Add<Row>("row");
        // The title lies below the row and is copied with it, so references to it must change to
        // its copy. The object "outside" is not part of the tree, and the reference to it must
        // stay.
        var title = game.Add<Row>("title", row.Transform);
        title.Transform.LocalPosition = new Vector3(1, 2, 3);
        row.Partner = title;
        row.Face = title;
        row.Outside = outside;
        row.List.AddRange([title, row]);
        row.Names = ["a", "b"];
        row.Rule = new Rule { Target = title, Amount = 3 };
        row.SetSecret(7);
        row.RunTimeState = 9;
        row.OnClick.Wire(new WiredCall(title, typeof(Row).GetMethod(nameof(Row.Event_Take))!, argument: 5));
        // Added by code and not wired, so it stays with the original. Invoking the copy's event
        // therefore leaves Counted at 0, while the wired call above reaches the copied title with
        // its 5.
        row.OnClick.AddListener(row.Event_Count);
        title.Enabled = false;
        title.SetActive(false);

        var copy = row.Copy(outside.Transform);

        var copiedTitle = copy.Transform.Find("title")!.GetComponent<Row>()!;
        Assert.NotSame(title, copiedTitle);
        Assert.Equal((copiedTitle, copiedTitle, outside), (copy.Partner, copy.Face, copy.Outside));
        Assert.Equal([copiedTitle, copy], copy.List);
        Assert.Equal((copiedTitle, 3), (copy.Rule!.Target, copy.Rule.Amount));
        // Equal content in an array of its own, so a change to one does not show in the other.
        Assert.NotSame(row.Names, copy.Names);
        Assert.Equal(["a", "b"], copy.Names);
        // The mark decides, not the access: the private secret is authored and comes along as 7,
        // the public RunTimeState is not and starts at 0 instead of 9.
        Assert.Equal((7, 0), (copy.Secret, copy.RunTimeState));
        Assert.Equal((new Vector3(1, 2, 3), false, false), (copiedTitle.Transform.LocalPosition, copiedTitle.Enabled, copiedTitle.Object.ActiveSelf));

        copy.OnClick.Invoke();
        Assert.Equal((5, 0, 0), (copiedTitle.Taken, title.Taken, copy.Counted));
    }

    [Fact]
    public void CopyOfAnInertTree_IsActive_AndTheOriginalStaysUnseen()
    {
        var template = game.Engine.Scenes.MakeInert(() => Probe.Make("t"));
        template.Object.Tag = "tagged";
        game.RunFrame();
        var found = new List<SceneObject>();
        game.Engine.Scenes.FindTagged("tagged", found);

        Assert.Empty(found);
        // Even after a whole frame the inert probe has had no hook.
        Assert.Equal("", Probe.TakeTrace());
        var copy = template.Copy();
        game.Engine.Scenes.FindTagged("tagged", found);

        Assert.Equal([copy.Object], found);
        // No frame has run since the copy was made, so both hooks came from within Copy.
        Assert.Equal("t.created t.enabled", Probe.TakeTrace());
    }

    [Fact]
    public void CopyOnACanvas_FitsItsNewParent()
    {
        var small = SceneObject.WithRect("small");
        ((RectTransform)small.Transform).SizeDelta = new Vector2(100, 50);
        var large = SceneObject.WithRect("large");
        ((RectTransform)large.Transform).SizeDelta = new Vector2(400, 300);
        var filling = SceneObject.WithRect("filling", small.Transform);
        var rect = (RectTransform)filling.Transform;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.Zero, Vector2.One, new Vector2(-20, -10));

        var copy = (RectTransform)filling.Copy(large.Transform).Transform;

        // With anchors at 0 and 1 the size is the parent's plus SizeDelta: 100 - 20 by 50 - 10
        // gives 80 by 40, and below the large parent 400 - 20 by 300 - 10 gives 380 by 290. A copy
        // that took over the finished size would stay at 80 by 40.
        Assert.Equal((new Vector2(80, 40), new Vector2(380, 290)), (rect.Size, copy.Size));
    }

    private interface IFace;

    /// <summary>
    /// Not a component but a plain object held by one. Its Target must be turned to the copied
    /// title as well.
    /// </summary>
    private sealed class Rule
    {
        [Authored]
        public Row? Target;

        [Authored]
        public int Amount { get; set; }
    }

    private sealed class Row : Component, IFace
    {
        [Authored]
        public readonly SceneEvent OnClick = new();

        [Authored]
        public readonly List<Row> List = [];

        [Authored]
        public Row? Partner;

        [Authored]
        public IFace? Face;

        [Authored]
        public SceneObject? Outside;

        [Authored]
        public string[] Names = [];

        [Authored]
        public Rule? Rule;

        public int RunTimeState;

        [Authored]
        private int secret;

        public int Secret => secret;

        public int Taken { get; private set; }

        public int Counted { get; private set; }

        public void SetSecret(int value) => secret = value;

        public void Event_Take(int value) => Taken = value;

        public void Event_Count() => Counted++;
    }
}
