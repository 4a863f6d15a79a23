/*
 * Checks the sound controller by ear. A test plays items of known level and length through a
 * SoundFixture, lets time pass with Hear or HearLevel, and compares the frames that come out with
 * levels worked out by hand. Time passes for the sounds just when frames are heard or the game
 * runs, so the order of Play, Hear and Stop decides what has faded, ended or been reported. The
 * test framework makes a new object for each test, and with it a new game, which Dispose ends.
 */
using vrk.engine.sound;

namespace vrk.engine.tests.sound;

public sealed class SoundTests : IDisposable
{
    /// <summary>A step of half the full level is a loud click; a fiftieth of that is none.</summary>
    private const float click = 0.011f;

    /// <summary>
    /// The child stands before the parent it names, so the order in the list must not matter.
    /// Together the two give 0.5 × 0.8 = 0.4 for a sound in "cards".
    /// </summary>
    private readonly SoundFixture sound = new(
        new SoundCategory { Name = "cards", Parent = "all", Volume = 0.5f }, new SoundCategory { Name = "all", Volume = 0.8f });

    private SoundController controller => sound.Controller;

    /// <summary>
    /// The clip at 0.5 in an item at 0.5 makes 0.25, and the categories' 0.4 brings that to 0.1.
    /// </summary>
    [Fact]
    public void Volumes_Multiply()
    {
        var item = sound.Add("a", new LevelClip(0.5f, 9));
        item.Category = "cards";
        item.Volume = 0.5f;
        controller.Add(item);
        var playing = controller.Play("a")!;
        Assert.Equal(0.5f * 0.5f * 0.5f * 0.8f, sound.HearLevel().X, 0.001f);

        // Both changes must reach a sound that is already playing: its own volume halves 0.1, and
        // the parent halves it again, to 0.025.
        playing.Volume = 0.5f;
        controller.GetCategory("all").Volume = 0.4f;
        Assert.Equal(0.5f * 0.5f * 0.5f * 0.4f * 0.5f, sound.HearLevel().X, 0.001f);
        Assert.Equal(0.2f, controller.GetCategory("cards").TotalVolume, 0.001f);

        // The fade runs evenly to zero within one second, so 0.5 seconds into it 0.025 has become
        // 0.0125.
        playing.Fade(0, 1);
        Assert.Equal(0.5f * 0.5f * 0.5f * 0.4f * 0.5f * 0.5f, sound.HearLevel(0.5).X, 0.002f);
        Assert.Equal(0, sound.HearLevel(0.7).X, 0.001f);
    }

    [Fact]
    public void NothingThatHappensToASound_IsHeardAsAClick()
    {
        // Even with a fade-out of zero the controller has to smooth the end, or the level would
        // drop from 0.5 to 0 in one frame.
        sound.Add("a", new LevelClip(0.5f, seconds: 1.5f)).FadeOut = 0;
        controller.Play("a");
        sound.Hear(0.1);
        controller.GetCategory("").Volume = 0.1f;
        sound.Hear(0.1);
        controller.GetCategory("").Volume = 1;
        sound.Hear(0.1);
        var second = controller.Play("a")!;
        sound.Hear(0.1);
        second.Paused = true;
        Assert.Equal(0.5f, sound.HearLevel().X, 0.001f);
        second.Paused = false;
        // Two equal clips add up to 1. The bound lies lower because a mix that loud may be turned
        // down a little.
        Assert.True(sound.HearLevel().X > 0.8f);
        second.Stop();
        Assert.Equal(0.5f, sound.HearLevel().X, 0.001f);

        // The first runs to its end.
        Assert.Equal(0, sound.HearLevel(1).X);
        // The lower bound proves that the level changed at all; silence throughout would pass the
        // upper one.
        Assert.InRange(sound.LargestStep, 0.001f, click);
    }

    /// <summary>
    /// After 1.5 seconds the first sound is past its fade-in. Stopping it and starting the second
    /// sets two fades of one second against each other, and halfway through sine and cosine are
    /// both 0.707.
    /// </summary>
    [Fact]
    public void SoundsThatFadeIntoEachOther_KeepTheirLoudness()
    {
        var item = sound.Add("a", new LevelClip(0.5f, 9));
        (item.FadeIn, item.FadeOut) = (1, 1);
        var first = controller.Play("a")!;
        sound.Hear(1.5);
        first.Stop();
        controller.Play("a");

        // Levels that are the same for both add up to more than two different sounds do: to sine plus cosine.
        var half = sound.HearLevel(0.5).X;

        Assert.Equal(0.5f * MathF.Sqrt(2), half, 0.01f);
        Assert.Equal(0.5f, sound.HearLevel(0.6).X, 0.001f);
    }

    /// <summary>
    /// Eight clips at 0.7 and the quiet one add up to 5.7, which must come out below full level.
    /// Once the loud ones are over the gain has to recover, so that the quiet clip is back at 0.1.
    /// </summary>
    [Fact]
    public void TooLoudAMix_IsTurnedDownEvenly()
    {
        sound.Add("quiet", new LevelClip(0.1f, 9));
        // Zero lifts the limit on how many of this item sound at once.
        sound.Add("a", new LevelClip(0.7f, 0.5f)).Most = 0;
        controller.Play("quiet");
        sound.Hear(0.1);

        for (var i = 0; i < 8; i++)
        {
            controller.Play("a");
        }

        var loud = sound.Hear(0.4);
        Assert.InRange(loud.Max(frame => frame.X), 0.8f, 0.95f);
        Assert.Equal(0.1f, sound.HearLevel(1.5).X, 0.001f);
    }

    /// <summary>
    /// 1e30 is a finite number, so a check for NaN and infinity alone would let it through, and
    /// turning the mix down to suit it would silence the good clip.
    /// </summary>
    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    [InlineData(1e30f)]
    public void ADamagedClip_DoesNotSpoilTheOthers(float level)
    {
        sound.Add("damaged", new LevelClip(level, 0.1f));
        sound.Add("a", new LevelClip());
        controller.Play("a");
        controller.Play("damaged");

        // Of 24,000 frames the first 4,000 are left out for the start of the good sound. The
        // damaged clip lasts 0.1 seconds, or 4,800 frames, so its end is still among those
        // checked.
        Assert.All(sound.Hear(0.5)[^20_000..], frame => Assert.Equal(0.5f, frame.X, 0.001f));
    }

    /// <summary>
    /// The sound lasts from 0.2 to 0.5 seconds, and the looks at it come at 0.15, 0.35 and 0.65.
    /// </summary>
    [Fact]
    public void AHandle_TellsTheEndInALaterFrame()
    {
        sound.Add("a", new LevelClip(seconds: 0.3f)).Delay = 0.2f;
        var playing = controller.Play("a")!;
        var ends = 0;
        playing.Ended += () => ends++;

        Assert.Equal(0, sound.HearLevel(0.15).X);
        Assert.True(sound.HearLevel(0.2).X > 0);
        Assert.True(playing.IsPlaying);
        sound.Hear(0.3);
        Assert.Equal((false, 1), (playing.IsPlaying, ends));

        var stopped = controller.Play("a")!;
        stopped.Ended += () => ends++;
        stopped.Stop();
        // Stop takes effect on IsPlaying at once, but Ended waits for a later frame, so a caller
        // is not called back from within its own call to Stop.
        Assert.Equal((false, 1), (stopped.IsPlaying, ends));
        sound.Hear(0.1);
        Assert.Equal(2, ends);
    }

    /// <summary>
    /// Nobody reads the sound here, so the game's frames have to move it on. A clip of one second
    /// must outlast 29 of them and be over after 32.
    /// </summary>
    [Fact]
    public void WithoutAnOutput_SoundsEndInTheirTime()
    {
        sound.Add("a", new LevelClip(seconds: 1));
        var playing = controller.Play("a")!;
        sound.Game.RunFrames(29);
        Assert.True(playing.IsPlaying);
        sound.Game.RunFrames(3);
        Assert.False(playing.IsPlaying);
    }

    [Fact]
    public void WhatCannotBePlayed_IsSilentAndLoggedOnce()
    {
        sound.Add("no clip");
        sound.Add("broken", new BrokenClip { Name = "broken" });
        // Played before the loop so that its error comes first in the log, where the expected list
        // has it.
        controller.Play("broken");

        for (var i = 0; i < 3; i++)
        {
            Assert.Null(controller.Play("unknown"));
            Assert.Null(controller.Play("no clip"));
            Assert.Null(controller.Play("broken"));
            controller.Stop("unknown");
            controller.StopCategory("unknown");
        }

        Assert.Equal(
            ["Error: The sound clip \"broken\" cannot be played. It tore.", "Warning: There is no sound \"unknown\"."],
            sound.Game.Log);
    }

    /// <summary>
    /// The third "a" exceeds that item's limit of two and ends the first. Two of "music" then fill
    /// the four places, and the third takes that of the older "a" left, which has the lower
    /// priority. "whisper" ranks below all that still play and gets no place.
    /// </summary>
    [Fact]
    public void TheOldestGivesWay_AndThenWhatMattersLeast()
    {
        controller.Most = 4;
        sound.Add("a", new LevelClip()).Most = 2;
        sound.Add("music", new LevelClip()).Priority = 1;
        sound.Add("whisper", new LevelClip()).Priority = -1;
        var a = new[] { controller.Play("a")!, controller.Play("a")!, controller.Play("a")! };
        Assert.Equal([false, true, true], a.Select(one => one.IsPlaying));

        var music = new[] { controller.Play("music")!, controller.Play("music")!, controller.Play("music")! };
        Assert.Equal([false, false, true], a.Select(one => one.IsPlaying));
        Assert.All(music, one => Assert.True(one.IsPlaying));
        Assert.Null(controller.Play("whisper"));
    }

    /// <summary>
    /// The second call comes with no time passed and is refused. Two frames later more than 0.05
    /// seconds have gone by.
    /// </summary>
    [Fact]
    public void PlayedAgainAtOnce_ASoundKeepsSilent()
    {
        sound.Add("a", new LevelClip()).Spacing = 0.05f;

        Assert.NotNull(controller.Play("a"));
        Assert.Null(controller.Play("a"));
        sound.Game.RunFrames(2);
        Assert.NotNull(controller.Play("a"));
    }

    /// <summary>
    /// X is the left ear and Y the right. At distance 5, within the reach of 10, the sound keeps
    /// its full strength; at 20 it has 10 / 20, a half. The length of the pair is compared because
    /// the direction shifts sound between the ears.
    /// </summary>
    [Fact]
    public void ASoundUnderAnObject_FollowsItAndEndsWithIt()
    {
        sound.Add("a", new LevelClip(0.5f, 9)).Reach = 10;
        sound.Game.Add<SoundListener>();
        var card = new SceneObject("card");
        card.Transform.Position = new Vector3(-5, 0, 0);
        var following = controller.Play("a", under: card.Transform)!;
        var left = sound.HearLevel();
        Assert.True(left.X > 1.5f * left.Y && left.Y > 0, $"{left}");

        card.Transform.Position = new Vector3(20, 0, 0);
        var right = sound.HearLevel();
        Assert.True(right.Y > 1.5f * right.X);
        Assert.Equal(left.Length() / 2, right.Length(), 0.01f);

        // Given a place and not a transform, the sound has no tie to the card and outlives it.
        var staying = controller.Play("a", place: card.Transform.Position)!;
        card.Destroy();
        sound.Hear(0.1);
        Assert.Equal((false, true), (following.IsPlaying, staying.IsPlaying));
    }

    /// <summary>
    /// The lengths tell which clip was chosen. No time passes between the plays, so 30 silent
    /// sounds are alive together, and both limits are raised to keep Play from returning null.
    /// </summary>
    [Theory]
    [InlineData(ClipOrder.InOrder)]
    [InlineData(ClipOrder.Shuffled)]
    [InlineData(ClipOrder.Random)]
    public void Clips_ChangeWithEachPlay(ClipOrder order)
    {
        var item = sound.Add("a", new LevelClip(0, 0.1f), new LevelClip(0, 0.2f), new LevelClip(0, 0.3f));
        item.Order = order;
        item.Most = 0;
        controller.Most = 100;
        var lengths = Enumerable.Range(0, 30).Select(_ => MathF.Round(controller.Play("a")!.Clip.Length, 1)).ToArray();

        Assert.All(lengths.Zip(lengths.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));

        if (order != ClipOrder.Random)
        {
            // In order or shuffled, each round of three uses each clip once. Random promises no
            // more than that neighbours differ.
            Assert.All(lengths.Chunk(3), round => Assert.Equal([0.1f, 0.2f, 0.3f], round.Order()));
        }
    }

    [Fact]
    public void AResolver_FindsClipsForItsCaller()
    {
        sound.Game.ExpectsErrors = true;
        var owner = new SceneObject("sound");
        // The object stays inactive until the item and the resolver are in place, so the
        // controller starts with both.
        owner.SetActive(false);
        var other = owner.AddComponent<SoundController>();
        other.Items.Add(new SoundItem { Name = "a", References = ["far/away"], Spacing = 0 });
        owner.AddComponent<Resolver>();
        owner.SetActive(true);

        // Without a context the resolver throws, which Play turns into null and a log entry. The
        // failure must not stick to the item, and neither may the clip found for "me", as the next
        // two calls show.
        Assert.Null(other.Play("a"));
        Assert.Contains(sound.Game.Log, line => line.Contains("who asks?"));
        Assert.Equal("far/away for me", other.Play("a", context: "me")!.Clip.Name);
        Assert.Equal("far/away for you", other.Play("a", context: "you")!.Clip.Name);
    }

    public void Dispose() => sound.Dispose();

    /// <summary>
    /// It has a length, so it looks playable until Open fails.
    /// </summary>
    private sealed class BrokenClip : SoundClip
    {
        public override long Frames => 100;

        public override SoundStream Open() => throw new InvalidDataException("It tore.");
    }

    private sealed class Resolver : Component, IClipResolver
    {
        public SoundClip Resolve(string reference, object? context) =>
            new LevelClip { Name = $"{reference} for {context ?? throw new ArgumentException("who asks?")}" };
    }
}
