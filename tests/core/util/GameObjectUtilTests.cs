/*
 * Checks the helpers that find, copy, create and clear objects in a scene. The tests start from a
 * root named "Canvas" with one child, "Panel", and hang Mark components on them to be found by
 * type or by the interface IMark. Lookups come in two kinds: some log an error and return null,
 * others throw with a message that names what is missing. ViewCamera links two separate trees, so
 * that the search along what is seen can be told from the search along parents.
 */
using vrk.core.input.presses;
using vrk.core.ui.space;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.util;

public sealed class GameObjectUtilTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Transform root = new SceneObject("Canvas").Transform;
    private readonly Transform panel;

    public GameObjectUtilTests() => panel = new SceneObject("Panel", root).Transform;

    private interface IMark;

    public void Dispose() => game.Dispose();

    [Fact]
    public void FailedLookups_NameWhatIsMissing()
    {
        game.ExpectsErrors = true;
        var mark = typeof(Mark).FullName;

        // These three return null and log, so the log is compared as a whole and in order. "Panel"
        // exists, so the last complaint is about the component and not the path.
        Assert.Null(root.GetGameObjectByPath("a/b"));
        Assert.Null(root.Object.GetComponentWithLogging<Mark>());
        Assert.Null(root.GetMonoInterfaceByPath<Mark>("Panel"));
        Assert.Equal(
            [
                "Error: Cannot find a/b on Canvas.",
                $"Error: Unable to get {mark} from Canvas",
                $"Error: Transform does not contain component implementing interface {mark}",
            ],
            game.Log);

        Assert.Equal("Could not find transform \"a/b\"", messageOf(() => root.GetComponentByPathOrThrow<Mark>("a/b")));
        Assert.Equal($"SceneObject does not contain component {mark}", messageOf(() => root.Object.GetComponentOrThrow<Mark>()));
        Assert.Equal($"{mark} not found.", messageOf(() => panel.GetComponentOnAncestorOrThrow<Mark>()));
        Assert.Equal("Resource does not exist: none", messageOf(() => GameObjectUtil.InstantiateResourceOrThrow("none")));
    }

    [Fact]
    public void SearchBelow_MayLeaveOutTheRootAndWhatIsInactive()
    {
        root.Object.AddComponent<Mark>();
        var below = panel.Object.AddComponent<Mark>();
        var hidden = new SceneObject("Hidden", panel).AddComponent<Mark>();
        hidden.SetActive(false);

        Assert.Same(below, root.GetMonoInterfaceInChildren<IMark>(includeSelf: false));
        // By default the root is included and inactive objects are not, which leaves two of the
        // three marks.
        Assert.Equal(2, root.GetMonoInterfacesInChildren<IMark>().Count);

        // The list starts with an entry to show that results are appended and the list is not
        // cleared.
        var results = new List<IMark> { hidden };
        root.GetMonoInterfacesInChildren(includeSelf: false, includeInactive: true, results);
        Assert.Equal([hidden, below, hidden], results);
    }

    [Fact]
    public void VisualAncestry_LeadsFromACamerasWorldToTheViewThatShowsIt()
    {
        var camera = new SceneObject("Camera").AddComponent<ViewCamera>();
        // The camera has no parent in the scene. This link is what leads on from it to the panel.
        camera.VirtualParent = panel;
        var seen = new SceneObject("Seen", camera.Transform).Transform;
        var mark = root.Object.AddComponent<Mark>();
        var hierarchy = new List<Transform>();
        RayUtil.GetVisualHierarchy(seen, hierarchy);

        Assert.Equal([seen, camera.Transform, panel, root], hierarchy);
        Assert.True(seen.IsVisualChildOf(root));
        // HasAncestor follows real parents, which end at the camera, so it does not reach the root
        // that IsVisualChildOf finds.
        Assert.False(seen.HasAncestor(root));
        Assert.Same(mark, seen.GetComponentInVisualAncestry<IMark>());
        Assert.Same(mark, new InputSample(0, default, new InputHit(default, hierarchy)).GetComponentFromSample<IMark>());
        // A sample without a hit has no hierarchy to search and gives null.
        Assert.Null(new InputSample(0, default).GetComponentFromSample<IMark>());
    }

    [Fact]
    public void Mouse_MeetsTheNearestMatch()
    {
        var canvas = SceneObject.WithRect("screen").AddComponent<Canvas>();
        // The mark is on the canvas and not on the button under the mouse, so the search has to go
        // up from what was hit.
        var mark = canvas.Object.AddComponent<Mark>();
        SceneObject.WithRect("button", canvas.Transform).AddComponent<Button>();
        game.Add<EventSystem>();
        // Nothing is found before the mouse has moved onto the screen.
        Assert.Null(GameObjectUtil.GetComponentOnMouseover<IMark>());

        game.Input.MoveMouse(game.Host.Screen.Size / 2);

        Assert.Same(mark, GameObjectUtil.GetComponentOnMouseover<IMark>());
    }

    [Fact]
    public void CopyUnderAParent_LiesAtItsOrigin_AsLargeAsItIfAsked()
    {
        var template = (RectTransform)SceneObject.WithRect("row").Transform;
        template.LocalPosition = new Vector3(5, 5, 0);
        var parent = (RectTransform)SceneObject.WithRect("list").Transform;
        parent.SizeDelta = new Vector2(300, 200);

        // The copy drops the template's offset of 5, 5 and takes the parent's size of 300 by 200.
        var copy = GameObjectUtil.Instantiate(template, parent)!;

        Assert.Equal((parent, Vector3.Zero, new Vector2(300, 200)), (copy.Parent, copy.LocalPosition, copy.SizeDelta));
        Assert.Null(GameObjectUtil.Instantiate<Transform>(null, parent));
    }

    [Fact]
    public void CopyWithData_NeedsAllThree()
    {
        var template = game.Add<SubscriptionProvider>();
        var data = new DataComposition();

        // The provider that is returned holds the very same data object, not a copy of it.
        Assert.Same(data, GameObjectUtil.InstantiateWithDataComposition(template, panel, data, false).Data);
        Assert.Equal(
            "template",
            Assert.Throws<ArgumentNullException>(() => GameObjectUtil.InstantiateWithDataComposition(null!, panel, null!, false)).ParamName);
    }

    [Fact]
    public void CopyWithoutTheWantedComponent_DoesNotStay()
    {
        game.Write("Plain", "<Template/>");

        Assert.Equal(
            $"Resource 'Plain' does not have attached Component '{typeof(Mark)}'!",
            messageOf(() => GameObjectUtil.InstantiateResourceAs<Mark>("Plain")));
        // The copy is made before its component is looked for, so it has to be gone again after
        // the failure, without waiting for a frame.
        Assert.DoesNotContain(game.Engine.Scenes.AllRoots(), static left => left.Name == "Plain");
    }

    [Fact]
    public void ObjectAtAPath_IsFoundOrMade()
    {
        // Neither "Services" nor "Clock" exists yet, so both are made along the path.
        var made = GameObjectUtil.FindOrCreateComponentObject<Mark>("/Services/Clock");
        Assert.Equal(".Services.Clock", made.Transform.ToPath());
        Assert.Equal("Scene Root->Services->Clock", made.Transform.TransformHierarchy());

        Assert.Same(made, GameObjectUtil.FindOrCreateComponentObject<Mark>("/Services/Clock"));
        // A bare name finds the object below "Services" too, instead of making a second one at the
        // root.
        Assert.Same(made, GameObjectUtil.FindOrCreateComponentObject<Mark>("Clock"));
        // The panel exists but has no Mark, so the component is added to it and no new object is
        // made.
        Assert.Same(panel, GameObjectUtil.FindOrCreateComponentObject<Mark>("Canvas/Panel").Transform);
    }

    [Fact]
    public void ClearingAParent_SparesTheExceptions()
    {
        var kept = new SceneObject("Kept", root).Transform;
        root.DestroyAllChildren([kept]);
        // The children are counted after a frame has run, when the destroyed panel has left its
        // parent.
        game.RunFrame();

        Assert.Equal([kept], root.Children.ToArray());
    }

    /// <summary>
    /// Assert.Throws accepts exactly this exception type, so a derived one would fail the test.
    /// </summary>
    private static string messageOf(Func<object?> call) => Assert.Throws<InvalidOperationException>(call).Message;

    private sealed class Mark : Component, IMark;

    private sealed class ViewCamera : Component, IMousethroughCamera
    {
        /// <summary>
        /// Set by the test to the place in the other tree where this camera's picture is shown.
        /// </summary>
        public Transform? VirtualParent { get; set; }
    }
}
