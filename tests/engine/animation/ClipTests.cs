/*
 * Tests clip playback in small scenes: tracks write members of components by path and name, and
 * the calls of a clip run component methods by name. The tests play a clip through a ClipPlayer or
 * an Animator, then look at the members written, at the calls Puppet noted down or at the game's
 * log. Puppet.TakeCalls empties its list as it reads, so a reading covers only what came since the
 * one before. xUnit makes a new instance for each test case, so each has its own game.
 */
using System.Globalization;
using System.Reflection;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.engine.tests.animation;

public sealed class ClipTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A time past the last key holds the last value, as 9 does in the Place.y row. Words don't
    /// blend: at 0.49 the key at 0 still counts, and at exactly 0.5 the next one does. An alpha of
    /// 0.2 is 51 of 255, hence the 33 at the end of #FFFFFF33.
    /// </summary>
    [Theory]
    [InlineData("", "Puppet.Value", "0 0, 1 8", 0.5f, "4")]
    [InlineData("", "Puppet.value", "linear 0 0, 1 8", 0.25f, "2")]
    [InlineData("", "Puppet.secret", "0 1, 1 2", 1f, "2")]
    [InlineData("", "Puppet.Place", "linear 0 0 10 20, 1 10 20 30", 0.5f, "<5, 15, 25>")]
    [InlineData("", "Puppet.Place.y", "0 1, 1 2", 9f, "<1, 2, 3>")]
    [InlineData("", "Puppet.Shade", "linear 0 #000000, 1 #FFFFFF00", 1f, "#FFFFFF00")]
    [InlineData("", "Puppet.Shade.a", "0 0.2", 0f, "#FFFFFF33")]
    [InlineData("", "Puppet.Word", "0 one, 0.5 two three", 0.49f, "one")]
    [InlineData("", "Puppet.Word", "0.2 one, 0.5 two three", 0.5f, "two three")]
    [InlineData("", "Puppet.Number", "0 1, 0.5 7", 1f, "7")]
    [InlineData("", "Puppet.Choice", "0 pingPong", 1f, "PingPong")]
    [InlineData("", "Puppet.Enabled", "0 false", 1f, "False")]
    [InlineData("a/b", "Active", "0 true, 1 false", 1f, "False")]
    [InlineData("a/b", "Transform.LocalPosition", "0 1 2 3", 1f, "<1, 2, 3>")]
    [InlineData("a/b", "RectTransform.AnchoredPosition.x", "0 5", 1f, "<5, 0>")]
    [InlineData("a/b", "Transform.LocalRotation.z", "linear 0 0, 1 180", 0.5f, "<0, 0, 90>")]
    [InlineData("a/b", "Visual.Tint", "0 #102030", 1f, "#102030")]
    public void Track_WritesAnyMember(string path, string member, string keys, float time, string expected)
    {
        var puppet = game.Add<Puppet>();
        // The Place.y row writes y alone, so x and z have to keep this 1 and 3.
        puppet.Place = new Vector3(1, 0, 3);
        SceneObject.WithRect("b", new SceneObject("a", puppet.Transform).Transform).AddComponent<Panel>();
        var player = puppet.Object.AddComponent<ClipPlayer>();
        player.Clips.Add(new AnimationClip { Length = 10, Tracks = { new() { Path = path, Member = member, Keys = keys } } });
        // The player is off and no frame is run, so the value comes from the Sample below, at
        // exactly the time set.
        player.Enabled = false;

        player.Play();
        player.States[0].Time = time;
        player.Sample();

        Assert.Equal(expected, read(path.Length == 0 ? puppet.Object : puppet.Transform.Find(path)!.Object, member));
        Assert.Empty(game.Log);
    }

    /// <summary>Each row plays a clip of 1 second in frames of the given lengths; "|" parts the frames.</summary>
    [Theory]
    [InlineData("clamp", "0.5 0.5 0.5", "0|a b|c 1|")]
    [InlineData("clamp", "7", "0|a b c 1")]
    [InlineData("loop", "0.9 0.1 0.1 2", "0|a b c|1|0 a|b c 1 0 a b c 1 0 a")]
    [InlineData("pingPong", "1 1 1.5", "0|a b c 1|c b a 0|a b c 1 c b")]
    public void Calls_AreMadeOnceEach_HoweverLongFramesTake(string end, string frames, string expected)
    {
        // The calls stand out of order here, yet have to come in the order of their times.
        var clip = new AnimationClip
        {
            Length = 1,
            End = Enum.Parse<CurveEnd>(end, ignoreCase: true),
            Calls = { note("1", 1), note("b", 0.5f), note("0", 0), note("c", 0.75f), note("a", 0.01f) },
        };
        var controller = new AnimatorController { States = { new() { Name = "only", Clip = clip } } };
        var animator = game.Add<Puppet>().Object.AddComponent<Animator>();
        animator.Controller = controller;
        var seen = new List<string>();

        // The first frame only starts the clip: although it lasts 5 seconds, just the call at 0 is
        // made.
        game.RunFrame(5);
        seen.Add(Puppet.TakeCalls());

        // In the loop row, time goes to 0.9, 1, 1.1 and 3.1. Landing on 1 makes only the call at
        // the end; the call at 0 waits for the next frame, which enters the new round. The last
        // frame crosses two ends and makes ten calls. In pingPong, a turning point is called once,
        // not once for each direction.
        foreach (var frame in frames.Split(' '))
        {
            game.RunFrame(double.Parse(frame, CultureInfo.InvariantCulture));
            seen.Add(Puppet.TakeCalls());
        }

        Assert.Equal(expected, string.Join('|', seen));
    }

    [Fact]
    public void Call_ReachesEveryComponentThatHasTheMethod_AndOthersGoOnAfterAFailure()
    {
        var first = game.Add<Puppet>();
        // Breaking stands between the two Puppets and destroys itself before it throws, so the
        // second Puppet is reached only if the calls survive both a changed set of components and
        // an exception.
        first.Object.AddComponent<Breaking>();
        var second = first.Object.AddComponent<Puppet>();
        // The child has a Note as well, but "x" is expected twice, not three times: calls stay on
        // the player's own object.
        game.Add<Puppet>("child", first.Transform);
        var player = first.Object.AddComponent<ClipPlayer>();
        player.Clips.Add(new AnimationClip
        {
            Calls = { note(
                "x", 0), new() { Method = "Count", Argument = "4" }, new() { Method = "Whisper" }, new() { Method = "Gone" }, new() { Method = "Count" } },
        });
        game.ExpectsErrors = true;

        // Play is not called, so the player has to start its clip by itself in this frame.
        game.RunFrame();

        // Count notes its number plus one, so the argument "4" shows up as 5. Whisper is private
        // and is found all the same.
        Assert.Equal("x x 5 5 whisper whisper", Puppet.TakeCalls());
        Assert.True(second.Exists());
        Assert.Equal(
            [
                "Exception: InvalidOperationException: x",
                "Warning: A call of a clip reaches nobody. No component of Puppet has a method Gone that takes nothing.",
                "Warning: A call of a clip reaches nobody. No component of Puppet has a method Count that takes nothing.",],
            game.Log);
    }

    [Fact]
    public void WhatIsMissing_IsLoggedOnce_AndTheRestPlays()
    {
        // Four tracks fail in different ways: no object at the path, no Panel on the object, no
        // such member, and a key that is no number. The last track must still write its 3.
        var clip = new AnimationClip
        {
            Tracks =
            {
                new() { Path = "gone", Member = "Active", Keys = "0 true" },
                new() { Member = "Panel.Tint", Keys = "0 #FFFFFF" },
                new() { Member = "Puppet.Gone", Keys = "0 1" },
                new() { Member = "Puppet.Number", Keys = "0 much" },
                new() { Member = "Puppet.Value", Keys = "0 3" },
            },
        };

        for (var i = 0; i < 3; i++)
        {
            var puppet = game.Add<Puppet>();
            puppet.Object.AddComponent<ClipPlayer>().Clips.Add(clip);
            puppet.GetComponent<ClipPlayer>()!.Play();
            game.RunFrames(2);
            Assert.Equal(3, puppet.Value);
        }

        // Three players share the clip, so logging per player would give twelve messages instead
        // of four.
        Assert.Equal(4, game.Log.Count);
    }

    internal static AnimationClip.Call note(string text, float at) => new() { At = at, Method = "Note", Argument = text };

    /// <summary>
    /// Reads back the whole member, ignoring a third part such as y, so that a test also sees
    /// whether the other parts were left alone. First names other than Puppet and Visual mean the
    /// transform, which covers RectTransform too.
    /// </summary>
    private static string read(SceneObject owner, string member)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.IgnoreCase;

        if (member == "Active")
        {
            return owner.ActiveSelf.ToString();
        }

        var names = member.Split('.');
        Component component = names[0] switch { "Puppet" => owner.GetComponent<Puppet>()!, "Visual" => owner.GetComponent<Panel>()!, _ => owner.Transform };
        // Properties go first and fields second. As case is ignored, "secret" is read through the
        // property Secret.
        var value = component.GetType().GetProperty(names[1], all)?.GetValue(component) ?? component.GetType().GetField(names[1], all)!.GetValue(component);
        // Rotations are compared as rounded Euler angles, since the way through a quaternion
        // rarely gives exactly 90.
        value = value is Quaternion rotation ? Vector3.Round(Rotations.ToEuler(rotation)) : value;
        return string.Create(CultureInfo.InvariantCulture, $"{value}");
    }

    private sealed class Breaking : Component
    {
        private void Note(string text)
        {
            this.DestroyNow();
            throw new InvalidOperationException(text);
        }
    }
}
