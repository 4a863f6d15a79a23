/*
 * Checks frame by frame how an Animator chooses states, plays and fades their clips, makes their
 * calls and gives back what it wrote. A test builds a controller in code, hands it to make, sets
 * parameters and runs frames of known length; then it reads the members of a Puppet and the calls
 * noted there. The frame that enters a state shows its first moment, and time counts from the
 * next, which is why many tests run a frame before the one they measure. The clips come from the
 * helpers writing and reporting, and Maker copies an animator at a chosen point of a frame.
 */
using System.Globalization;
using vrk.engine.animation;
using vrk.testing;

namespace vrk.engine.tests.animation;

public sealed class AnimatorTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A number in the script is a frame of that length, after which the state and the calls are noted; anything else is set
    /// before it, "!" in front switches a parameter off.
    /// </summary>
    [Theory]
    [InlineData("0 1", "Idle, Idle")]
    [InlineData("Open 0 !Open 0 0", "Open, Idle, Idle")]
    [InlineData("Hit 0 0.3 0.3 1", "Hit, Hit, Idle hit, Idle")]
    [InlineData("0 Hit 9 9", "Idle, Hit, Idle hit")]
    [InlineData("Open 0 Hit 0 !Open Open 0.3 0.3 0", "Open, Hit, Hit, Open hit, Open")]
    [InlineData("Hit 0 0.3 Hit 0 0.3 0.3", "Hit, Hit, Hit, Hit, Idle hit")]
    [InlineData("0 Hit !Hit 0", "Idle, Idle")]
    [InlineData("Chain 0 0.25 0.25 0", "First, Second first, Idle second, Idle")]
    [InlineData("Chain 0 0.5", "First, Idle first second")]
    [InlineData("Hit Chain 0 9 9", "First, Idle first second, Idle")]
    [InlineData("Level=3 0 Level=4 0 Level=2.5 0", "Idle, High, Idle")]
    [InlineData("Nothing Level=1 0", "Idle")]
    public void States_FollowParametersAndTime(string script, string expected)
    {
        // A clip with only a call lasts until that call. After Chain, a frame of 0.5 s therefore
        // passes First (0.2) and Second (0.2) and ends in Idle with both calls, while one of 0.25
        // s stops 0.05 s into Second. If Hit and Chain are set together, First plays and Hit is
        // not made up for later. A Level of exactly 3 is not above 3.
        var animator = make(new AnimatorController
        {
            Bools = { "Open" },
            Floats = { "Level" },
            Triggers = { "Hit", "Chain" },
            States =
            {
                new() { Name = "Idle", When = { "not Open", "not Level above 3" } },
                new() { Name = "Open", When = { "Open" } },
                new() { Name = "High", When = { "Level above 3" } },
                new() { Name = "Hit", When = { "Hit" }, Clip = reporting("hit", 0.5f) },
                new() { Name = "First", When = { "Chain" }, Clip = reporting("first", 0.2f), Transitions = { new() { To = "Second" } } },
                new() { Name = "Second", Clip = reporting("second", 0.2f), Transitions = { new() { To = "Idle", Exit = 1 } } },
            },
        });
        var seen = new List<string>();

        foreach (var word in script.Split(' '))
        {
            // Numbers are tried first, so a word that can be read as one is always a frame and
            // never a parameter.
            if (double.TryParse(word, CultureInfo.InvariantCulture, out var seconds))
            {
                game.RunFrame(seconds);
                // TakeCalls is asked after every frame, so each entry names only the calls of its
                // own frame; Trim removes the space if there were none.
                seen.Add($"{animator.GetState().Name} {Puppet.TakeCalls()}".Trim());
            }
            else if (word.Split('=') is [var name, var value])
            {
                animator.SetFloat(name, float.Parse(value, CultureInfo.InvariantCulture));
            }
            else if (word.StartsWith('!'))
            {
                // Also takes back a trigger that no frame has used yet, as in "0 Hit !Hit 0".
                animator.SetBool(word[1..], false);
            }
            else
            {
                // Used for bools as well. Open stays on until "!Open", whereas Hit and Chain are
                // used up by the state that they start.
                animator.SetTrigger(word);
            }
        }

        Assert.Equal(expected, string.Join(", ", seen));
    }

    [Fact]
    public void ExitTime_CountsInEachPass_AndTheRestOfTheFrameIsForTheNextState()
    {
        var animator = make(new AnimatorController
        {
            Bools = { "Round" },
            States =
            {
                new() { Name = "Round", Clip = reporting(
                    "round", 1, CurveEnd.Loop), Transitions = { new() { To = "Next", When = { "not Round" }, Exit = 0.5f } } },
                new() { Name = "Next", Clip = reporting("next", 2) },
            },
        });
        animator.SetBool("Round", true);
        game.RunFrame();
        game.RunFrame(1.75);
        // The time of a loop goes on counting: 1.75 is one whole pass and three quarters of the
        // second.
        Assert.Equal((1.75f, true), (animator.GetState().NormalizedTime, animator.GetState().Loops));

        animator.SetBool("Round", false);
        // The exit at 0.5 has passed in the second round, so the next is at 2.5, after 0.75 s. The
        // 0.5 s that remain go to Next, which lasts 2 s and so is a quarter through. On the way
        // the end of the second round makes its call.
        game.RunFrame(1.25);

        Assert.Equal(("Next", 0.25f), (animator.GetState().Name, animator.GetState().NormalizedTime));
        Assert.Equal("round round", Puppet.TakeCalls());
    }

    [Fact]
    public void Fade_StartsFromWhatIsSeen_AndWhatNoClipWritesReturnsToItsPlace()
    {
        var animator = make(new AnimatorController
        {
            Bools = { "Up", "Right" },
            States =
            {
                new() { Name = "Rest", Fade = 1 },
                new() { Name = "Up", When = { "Up" }, Fade = 1, Clip = writing(("Puppet.Place.y", "0 80"), ("Active", "0 false")) },
                new() { Name = "Right", When = { "Right" }, Clip = writing(("Puppet.Place.x", "linear 0 0, 1 10"), ("Puppet.Word", "0 right")) },
            },
        }, "child");
        // Rest has no condition of its own, so Up needs this transition to get back to it.
        animator.Controller!.States[1].Transitions.Add(new() { To = "Rest", When = { "not Up" } });
        var puppet = animator.GetComponent<Puppet>()!;
        puppet.Place = new Vector3(1, 8, 3);
        animator.SetBool("Up", true);
        game.RunFrame();
        // At the start of the fade the place is still what was seen before, not the 80 of the
        // clip.
        Assert.Equal(8, puppet.Place.Y);

        // An eighth of the way is left after half the time. The game goes on moving what no clip writes.
        puppet.Place.Z = 4;
        // From 8 to 80 there are 72; an eighth of that, 9, is left, which gives 71. The child is
        // still active, as a value without steps between does not change halfway.
        game.RunFrame(0.5);
        Assert.Equal((new Vector3(1, 71, 4), true), (puppet.Place, puppet.Transform.Find("child")!.Object.ActiveSelf));

        animator.SetBool("Up", false);
        // The way back starts at the 71 that is seen, not at the 80 that was never reached. 63 lie
        // between it and 8, and after half the time an eighth of them remains.
        game.RunFrame(0);
        Assert.Equal(71, puppet.Place.Y);
        game.RunFrame(0.5);
        Assert.Equal(8 + (63 / 8f), puppet.Place.Y);
        game.RunFrame(0.5);
        Assert.Equal(8, puppet.Place.Y);

        // The fade is over, so y is the game's again. Right writes only x and the word, and the 9
        // must stay.
        puppet.Place.Y = 9;
        animator.SetBool("Right", true);
        game.RunFrame(0);
        game.RunFrame(0.5);
        Assert.Equal((new Vector3(5, 9, 4), "right"), (puppet.Place, puppet.Word));
    }

    [Fact]
    public void Layers_PlaySideBySide_AndShareATrigger()
    {
        // The first state is put into both layers, so a state object must not hold what belongs to
        // one layer's playing.
        var states = new AnimatorController.State[]
        {
            new() { Name = "Idle" },
            new() { Name = "Go", When = { "Go" }, Clip = writing(("Puppet.Value", "0 1")) },
        };
        var animator = make(new AnimatorController
        {
            Triggers = { "Go" },
            States = { states[0], states[1] },
            Layers = { new() { Name = "Second", States = { states[0], new() { Name = "Go", When = { "Go" }, Clip = writing(("Puppet.Number", "0 2")) } } } },
        });
        game.RunFrame();

        // Set once, yet both layers must go on; the trigger may be used up only after every layer
        // has looked at it.
        animator.SetTrigger("Go");
        game.RunFrames(2);

        Assert.Equal((1f, 2), (animator.GetComponent<Puppet>()!.Value, animator.GetComponent<Puppet>()!.Number));
        // A path is the layer's name, a dot and the state's name. The states of the controller
        // itself are in "Base Layer".
        Assert.Equal((Animator.HashOf("Base Layer.Go"), Animator.HashOf("Second.Go")), (animator.GetState().PathHash, animator.GetState(1).PathHash));
        Assert.False(animator.GetBool("Go"));
    }

    /// <summary>The one that is slower is on its way back when the other has arrived, and is interrupted then.</summary>
    [Fact]
    public void MemberThatTwoLayersWrote_ReturnsToItsPlace()
    {
        var animator = make(new AnimatorController
        {
            Bools = { "On" },
            States = { new() { When = { "not On" }, Fade = 0.1f }, new() { When = { "On" }, Clip = writing(("Puppet.Value", "0 5")) } },
            Layers =
            {
                new()
                {
                    States = { new()
                    {
                        When = { "not On" },
                        Fade = 1,
                    }, new() { When = { "On" }, Clip = writing(("Puppet.Value", "0 9")) }, new() { Name = "Gone" } },
                },
            },
        });
        var puppet = animator.GetComponent<Puppet>()!;
        animator.SetBool("On", true);
        game.RunFrames(2);
        // Where two layers write the same member, the later one is seen: 9, not 5.
        Assert.Equal(9, puppet.Value);

        animator.SetBool("On", false);
        game.RunFrame(0);
        // The first layer needed 0.1 s and has arrived, the second is halfway through its second.
        game.RunFrame(0.5);
        // Gone is a state of the second layer without a clip or a fade, so it breaks off the way
        // back.
        animator.Play("Gone");
        game.RunFrames(3);

        // The place is what the member held before either layer wrote it. A layer that had taken
        // the other's 5 for it would leave that behind.
        Assert.Equal(0, puppet.Value);
    }

    [Fact]
    public void WhatHasReturned_IsTheGamesOwn_AlsoWhenTheControllerChanges()
    {
        var animator = make(new AnimatorController
        {
            Bools = { "On" },
            States = { new() { When = { "not On" } }, new() { When = { "On" }, Clip = writing(("Puppet.Word", "0 on")) } },
        });
        var puppet = animator.GetComponent<Puppet>()!;
        animator.SetBool("On", true);
        game.RunFrames(2);
        animator.SetBool("On", false);
        game.RunFrames(2);

        // The old word was given back two frames ago. Taking the controller away must not give it
        // back again and so overwrite the new one.
        puppet.Word = "new";
        animator.Controller = null;

        Assert.Equal("new", puppet.Word);
    }

    /// <summary>Much of the game only ever switches a bool on and waits for the clip's last call.</summary>
    [Fact]
    public void ClipCanSwitchItsOwnParameterOff_SoThatItPlaysAgain()
    {
        var clip = reporting("done", 0.5f);
        // The clip calls the animator's own method, at the same moment as its "done".
        clip.Calls.Add(new() { At = 0.5f, Method = "ResetTrigger", Argument = "Leave" });
        var animator = make(new AnimatorController
        {
            Bools = { "Leave" },
            States = { new() { Name = "Here", When = { "not Leave" } }, new() { Name = "Leaving", When = { "Leave" }, Clip = clip } },
        });

        for (var i = 0; i < 3; i++)
        {
            animator.SetBool("Leave", true);
            game.RunFrame();
            // Two seconds are well past the end at 0.5. The parameter goes off during this frame,
            // so the state is still Leaving and changes to Here only in the next.
            game.RunFrame(2);
            Assert.Equal(("Leaving", "done"), (animator.GetState().Name, Puppet.TakeCalls()));
            game.RunFrame();
            Assert.Equal("Here", animator.GetState().Name);
        }
    }

    /// <summary>Whenever an effect is made, its first picture shows its first moment, and its first call is made once.</summary>
    [Theory]
    [InlineData("frame")]
    [InlineData("late")]
    [InlineData("task")]
    [InlineData("call")]
    [InlineData("end")]
    public void Copy_ShowsItsFirstMomentFirst(string phase)
    {
        // The template must not play itself, or it would make the call "begun" as well.
        var template = game.Engine.Scenes.MakeInert(() => make(new AnimatorController
        {
            States = { new()
            {
                Name = "only",
                Clip = new AnimationClip { Tracks = { new() { Member = "Puppet.Value", Keys = "linear 0 5, 1 6" } }, Calls = { ClipTests.note("begun", 0) } },
            } },
        }));
        // Differs from the clip's 5, so a copy that is drawn before its clip has written anything
        // would show as 1.
        template.GetComponent<Puppet>()!.Value = 1;
        var maker = game.Add<Maker>();
        (maker.Phase, maker.Template) = (phase, template);
        var player = maker.Object.AddComponent<ClipPlayer>();
        // The call has no time and comes at the clip's start. It runs Make by its name, which does
        // something only in the phase "call".
        player.Clips.Add(new AnimationClip { Calls = { new() { Method = "Make" } } });
        var drawn = new List<float>();
        // Notes what a picture of this frame would show, with -1 for no copy yet.
        game.Engine.Join(FramePhase.Drawing, () => drawn.Add(maker.Made.Exists() ? maker.Made.GetComponent<Puppet>()!.Value : -1));

        game.RunFrame(0.5);
        game.RunFrame(0.5);
        game.RunFrame(0.5);

        // The frame that makes the copy does not count towards its time, so half a second each
        // gives 5, 5.5 and 6. At the end of a frame the drawing is already done: the first picture
        // has no copy, and the second shows its 5.
        Assert.Equal(phase == "end" ? [-1f, 5f, 5.5f] : [5f, 5.5f, 6f], drawn);
        Assert.Equal("begun", Puppet.TakeCalls());
    }

    [Fact]
    public void Deactivation_StartsOver_AndDisablingKeepsThePlace()
    {
        var animator = make(new AnimatorController
        {
            Bools = { "Open" },
            Ints = { "Count = 7" },
            States =
            {
                new() { Name = "Closed" },
                new() { Name = "Open", When = { "Open" }, Clip = writing(("Puppet.Value", "linear 0 1, 1 2")) },
            },
        });
        var puppet = animator.GetComponent<Puppet>()!;
        animator.SetBool("Open", true);
        animator.SetInteger("Count", 9);
        game.RunFrame();
        game.RunFrame(0.5);

        // A disabled animator keeps state, time and parameters. Neither the frame without it nor
        // the one in which it returns moves the clip: 0.5 s still gives 1.5.
        animator.Enabled = false;
        game.RunFrame(0.25);
        animator.Enabled = true;
        game.RunFrame(0.25);
        Assert.Equal((1.5f, 9), (puppet.Value, animator.GetInteger("Count")));

        animator.SetActive(false);
        // Switching the object off resets at once, without a frame: parameters go back to what the
        // controller gives, 7 for Count, and the state to the first.
        Assert.Equal((false, 7, "Closed"), (animator.GetBool("Open"), animator.GetInteger("Count"), animator.GetState().Name));
        // What is set while the object is inactive must survive its return, so Count is 8 and not
        // 7.
        animator.SetInteger("Count", 8);
        animator.SetActive(true);
        game.RunFrame();
        Assert.Equal((0f, 8), (puppet.Value, animator.GetInteger("Count")));
    }

    [Theory]
    [InlineData("Hide", "end")]
    [InlineData("Vanish", "")]
    public void CallsOfOneMoment_AreMadeThoughTheFirstEndsTheClip(string method, string expected)
    {
        // The first call may end the clip, but the second is due at the same moment. It is still
        // made after Hide, which leaves the animator in existence; after Vanish the animator is
        // gone and nothing may be called.
        var animator = make(new AnimatorController
        {
            States = { new() { Clip = new AnimationClip { Calls = { new() { At = 1, Method = method }, ClipTests.note("end", 1) } } } },
        });

        game.RunFrame();
        game.RunFrame(1);
        // One more frame shows that no call is made twice.
        game.RunFrame(1);

        Assert.Equal(expected, Puppet.TakeCalls());
        Assert.Equal(method == "Hide", animator.Exists());
    }

    [Fact]
    public void DestroyedTarget_IsPassedOver_AndARebindFindsTheNewOne()
    {
        var animator = make(new AnimatorController
        {
            States = { new() { Clip = new AnimationClip
            {
                Tracks = { new() { Path = "child", Member = "Puppet.Value", Keys = "0 3" }, new() { Member = "Puppet.Value", Keys = "0 4" } },
            } } },
        });
        var child = game.Add<Puppet>("child", animator.Transform);
        game.RunFrame();
        Assert.Equal(3, child.Value);

        // The track was tied to the object that was found first. A new one with the same name is
        // not noticed and stays at 0, and the other track goes on writing its 4.
        child.Object.DestroyNow();
        child = game.Add<Puppet>("child", animator.Transform);
        game.RunFrame();
        Assert.Equal((0f, 4f), (child.Value, animator.GetComponent<Puppet>()!.Value));

        // Looks the paths up again, so that the track finds the new child.
        animator.Rebind();
        game.RunFrame();
        Assert.Equal(3, child.Value);
    }

    [Fact]
    public void CodeStartsAndStepsStates()
    {
        var entered = new Entered();
        var animator = make(new AnimatorController
        {
            Floats = { "Part" },
            States =
            {
                new() { Name = "Idle", When = { "Part below 5" } },
                new() { Name = "Flash", Clip = writing(("Puppet.Value", "linear 0 10, 2 30")), Behaviours = { entered } },
                new() { Name = "Bar", Follows = "Part", Clip = writing(("Puppet.Value", "linear 0 0, 1 8")) },
            },
        });
        var puppet = animator.GetComponent<Puppet>()!;

        // The start is a part of the clip's length: a quarter of the way from 10 to 30 is 15. Part
        // is 0, so Idle's condition holds, but it does not hinder Play.
        animator.Play("Flash", 0.25f);
        game.RunFrame();
        Assert.Equal(15, puppet.Value);
        // The name may include its layer. Playing the state that already plays starts it over and
        // enters it again; the long frame after it still shows the first moment.
        animator.Play("Base Layer.Flash");
        game.RunFrame(1);
        Assert.Equal((10f, 2), (puppet.Value, entered.Times));
        animator.Enabled = false;
        // Works although the animator is disabled: half a second of two is a quarter of the clip.
        animator.Update(0.5);
        Assert.Equal(15, puppet.Value);

        animator.SetFloat("Part", 6);
        animator.Play("Bar");
        // Bar takes its place in the clip from Part, as it is when the animator is updated. At 0.5
        // that is 4 of 8, whatever time passes and whatever Part was when the state began.
        animator.SetFloat("Part", 0.5f);
        animator.Update(1);
        Assert.Equal(4, puppet.Value);

        // Unknown names are not errors. The state and the bool are each noted in the log, the
        // trigger is not.
        animator.Play("Gone");
        animator.SetTrigger("Gone");
        animator.SetBool("Lost", true);
        Assert.Equal(["Info: The animator has no state \"Gone\".", "Info: The animator has no parameter \"Lost\"."], game.Log);
    }

    [Fact]
    public void Playing_AllocatesNothing()
    {
        for (var i = 0; i < 10; i++)
        {
            make(new AnimatorController
            {
                Bools = { "On" },
                States = { new()
                {
                    // A vector, a text and an angle, since each may be written in a way of its
                    // own. PingPong keeps the clips moving for as long as is measured.
                    Clip = writing(("Puppet.Place", "0 1 2 3, 1 2 3 4"), ("Puppet.Word", "0 a, 0.5 b"), ("Transform.LocalRotation.z", "0 0, 1 90")),
                }, new() { When = { "On" } } },
            }).Controller!.States[0].Clip!.End = CurveEnd.PingPong;
        }

        // Entering states and finding targets may allocate, so that is done before measuring.
        game.RunFrames(10);
        Assert.Equal(0, Allocations.Of(() => game.RunFrames(100)));
    }

    /// <summary>
    /// Makes a clip from pairs of member and keys. They belong to the animator's own object, except
    /// for Active, which goes to the child.
    /// </summary>
    private static AnimationClip writing(params (string Member, string Keys)[] tracks)
    {
        var clip = new AnimationClip();
        clip.Tracks.AddRange(
            tracks.Select(track => new AnimationClip.Track { Path = track.Member == "Active" ? "child" : "", Member = track.Member, Keys = track.Keys }));
        return clip;
    }

    /// <summary>
    /// Makes a clip that does nothing but note a text, so that the time of the note is also the
    /// clip's length.
    /// </summary>
    private static AnimationClip reporting(string text, float at, CurveEnd end = CurveEnd.Clamp) =>
        new() { End = end, Calls = { ClipTests.note(text, at) } };

    private Animator make(AnimatorController controller, string? child = null)
    {
        // The Puppet is on the same object, where the clips look for members and methods if they
        // have no path.
        var animator = game.Add<Puppet>().Object.AddComponent<Animator>();
        animator.Controller = controller;

        if (child is not null)
        {
            // Needed by clips from writing that switch Active, which look for it by this name.
            _ = new SceneObject(child, animator.Transform);
        }

        return animator;
    }

    private sealed class Entered : StateBehaviour
    {
        public int Times { get; private set; }

        protected override void OnEntered(Animator animator) => Times++;
    }

    /// <summary>Copies a template in one phase of its first frame.</summary>
    private sealed class Maker : Component
    {
        public string Phase = "";
        public Animator Template = null!;

        public Animator? Made { get; private set; }

        /// <summary>
        /// The task starts with the component, so its first step falls into the same frame as the
        /// other phases.
        /// </summary>
        protected override void OnStarted() => StartTask(steps());

        protected override void OnFrame() => make("frame");

        protected override void OnLateFrame() => make("late");

        /// <summary>
        /// Differs from make only in its capital letter: this is the one that the clip calls by
        /// name.
        /// </summary>
        private void Make() => make("call");

        private void make(string phase)
        {
            // The hooks run in every frame, so without the second condition each frame would add
            // another copy.
            if (Phase == phase && !Made.Exists())
            {
                Made = Template.Copy();
            }
        }

        private System.Collections.IEnumerator steps()
        {
            make("task");
            // Goes on after the frame has been drawn, so a copy made then is first seen in the
            // next picture.
            yield return Pause.EndOfFrame;
            make("end");
        }
    }
}
