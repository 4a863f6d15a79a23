using vantrel.navigation;
using vrk.core.input.contexts;
using vrk.core.input.navigation;
using vrk.core.ui.space;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>Whoever works on a screen opens it as the player of a test account.</summary>
public sealed class ShippedScenesTests
{
    /// <summary>
    /// All but those over which every player comes to the others, what only lies above a match or shows on phones, and a tournament, which
    /// shows the player's own run.
    /// </summary>
    public static TheoryData<string> Scenes =>
    [
        .. Directory.EnumerateFiles(Path.Combine(Repository.Content, "scenes"), "*.xml")
            .Select(static file => Path.GetFileNameWithoutExtension(file))
            .Except(
                [nameof(VtrScenes.BundleLoader), nameof(VtrScenes.Main), nameof(VtrScenes.Login), "Sidedeck", "Playmat_phone", nameof(VtrScenes.Tournaments)])
            .Order(StringComparer.Ordinal),
    ];

    [Theory]
    [MemberData(nameof(Scenes))]
    public void Scene_OpensForAPlayerWhoIsSignedIn(string scene)
    {
        using var game = new SignedInGame(scene == nameof(VtrScenes.Playmat) ? "match-begins" : "returning-player", scene);
        game.RunFrames(30);

        // Whatever a screen lacks leads players back to where they can go on.
        Assert.Equal(scene, game.Engine.Scenes.Current.Name);
        Assert.Empty(findUnreached());

        // On a board keys stay with the cards. What is explained beside them stands in the glossary, too.
        Assert.Empty(scene == nameof(VtrScenes.Playmat) ? [] : findUnexplained());
        Assert.Empty(findCovered(game));

        game.Host.Screen.Size = LongestTexts.SmallestWindow;
        LongestTexts.Show();
        game.Settle();
        var cut = string.Join('\n', LongestTexts.FindCut(game));
        Assert.True(cut.Length == 0, cut);
    }

    /// <summary>Somebody has taken one of the player's lives, and its heart says who.</summary>
    [Fact]
    public void WhatIsExplainedInARun_IsReadByKeys()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        game.Settle();
        Assert.Contains(game.Texts(), static text => text.Contains("1 loss", default));
        Assert.Empty(findUnexplained());
        Assert.Empty(findUnreached());
    }

    [Fact]
    public void TooltipsOfAMatch_CoverNothingInTheirRow()
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        game.Settle();
        Assert.Empty(findCovered(game));
    }

    /// <summary>Players go along a row from one control to the next, and have to see that one.</summary>
    private static List<string> findCovered(SignedInGame game)
    {
        Selectable[] controls = [.. Selectable.All.Where(static control => control.IsInteractable())];
        var covered = new List<string>();

        // Screens go on meanwhile, and news give way to the next.
        foreach (var control in controls.Where(static control => control.IsPresent && control.GetComponent<TooltipSource>().Exists()))
        {
            var place = game.Input.PointOf(control);
            game.Host.Devices.MoveMouse(place);
            game.RunFrames(20);

            if (game.All<StringTooltip>() is [var tooltip, ..])
            {
                covered.AddRange(controls
                    .Where(other => other != control && other.IsPresent && isBeside(other, place) && ScreenRect.Intersects(areaOf(tooltip), areaOf(other)))
                    .Select(other => $"{control.Object.Path} covers {other.Name}"));
            }
        }

        return covered;

        bool isBeside(Selectable one, Vector2 place) => MathF.Abs(game.Input.PointOf(one).Y - place.Y) < 5;

        static ScreenRect areaOf(Component thing) => ScreenRect.FromRectTransform((RectTransform)thing.Transform, null);
    }

    /// <summary>What has a tooltip but no control, so that only those who point can read it.</summary>
    private static string[] findUnexplained()
    {
        var tooltips = new List<TooltipSource>();

        foreach (var root in Engine.Current.Scenes.AllRoots())
        {
            root.GetComponentsInChildren(tooltips, includeInactive: false);
        }

        tooltips.RemoveAll(static tooltip => tooltip.Data is null or "" || tooltip.GetComponent<Selectable>().Exists());
        return [.. tooltips.Select(static tooltip => tooltip.Object.Path)];
    }

    /// <summary>The controls to which arrows never lead, from wherever they begin.</summary>
    private static string[] findUnreached()
    {
        var events = EventSystem.Current!;

        if (events.GetComponent<InputContextManager>()!.ActiveContext is not { } context)
        {
            return [];
        }

        var navigator = events.GetComponent<AxialSelectionNavigator>()!;
        var reached = context.AvailableSelectables.Where(control => control == context.GetInitialSelection()).ToList();

        for (var i = 0; i < reached.Count; i++)
        {
            foreach (var way in (MoveDirection[])[MoveDirection.Left, MoveDirection.Right, MoveDirection.Up, MoveDirection.Down])
            {
                if (navigator.FindNeighbour(reached[i], way, context.AvailableSelectables) is var next && next.Exists() && !reached.Contains(next))
                {
                    reached.Add(next);
                }
            }
        }

        return
        [
            .. context.AvailableSelectables
                .Where(control => control.IsPresent && control.IsInteractable() && control.Navigation.Mode != NavigationMode.None && !reached.Contains(control))
                .Select(static control => control.Name),
        ];
    }
}
