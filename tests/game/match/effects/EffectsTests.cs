/*
 * Runs the effects of spells, cards and the stack in a small scene without a window, and checks
 * that they block, end and clean up as the match expects. The constructor opens the scene, adds
 * five entities and registers place, which puts entity i at x = i. It then counts the transforms,
 * and tests compare with that number to find objects left behind. Spells made by cast go from
 * entity 0 to entity 2, so x runs from 0 to 2 and positions can be checked by number.
 */
using vantrel.collection;
using vantrel.match.effects;
using vantrel.match.effects.paths;
using vantrel.match.effects.targeted;
using vantrel.match.messages;
using vantrel.match.prefabs;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.prefabs;
using vrk.core.match;
using vrk.core.match.selection.answers;
using vrk.core.rendering;
using vrk.core.ui.space;
using static vrk.core.animation.AnimationDecorators;

namespace vantrel.match.tests.effects;

/// <summary>A match with two players and three more things, all in a row.</summary>
public sealed class EffectsTests : IDisposable
{
    private const string folder = "StackEffects/";

    private readonly HeadlessGame game = new(Repository.Content);
    private readonly List<EntityComponent> entities = [];
    private readonly AnimationMatchData match;
    private readonly StackEffectManager manager;
    /// <summary>
    /// Number of transforms once the scene stands and before any effect. A test that ends with
    /// another number has left something behind or lost something.
    /// </summary>
    private readonly int objects;

    public EffectsTests()
    {
        // The scene has to be written before it is opened, and opened before the manager and the
        // match data can be found in it.
        game.Write(
            "scenes/Effects",
            """
            <Scene>
              <Object tag="FastFind"><Loader/><CommandExecutor/><AnimationMatchData/><TestSounds/></Object>
              <Use template="match/Views"/>
            </Scene>
            """);
        game.Open("Effects");
        manager = StackEffectManager.Find();
        match = Finder.FindOrThrow<AnimationMatchData>();
        var shown = match.Begin();

        // Entities 0 and 1 are players, 2 to 4 are cards. Tests rely on these indices, because
        // they are also the x positions.
        for (var i = 0; i < 5; i++)
        {
            entities.Add(shown.Add(null, i < 2 ? EntityUtil.PlayerClass : EntityUtil.PlaymatCard));
            entities[i].Introduced = false;
        }

        (shown.Player1.Player, shown.Player2.Player) = (entities[0], entities[1]);
        // The result isn't kept: creating the requester is enough to have place called for this
        // layer.
        _ = new ObjectlessRenderRequester(place, (int)MatchCardLayer.PlayAreas);
        // Counted last, so that whatever the setup itself creates is part of the baseline.
        objects = count();
    }

    /// <summary>
    /// Lists the files of both folders as "folder/name" without the extension, so a new template is
    /// tested as soon as its file is there. It is static because xUnit reads it before it has an
    /// instance of the class.
    /// </summary>
    public static TheoryData<string> Templates => [.. new[] { folder, "GameEffects/" }.SelectMany(static place =>
        Directory.EnumerateFiles(Path.Combine(Repository.Content, place)).Select(file => place + Path.GetFileNameWithoutExtension(file)))];

    public void Dispose() => game.Dispose();

    /// <summary>The match waits for each of them, so each has to say when it is over, and to go by itself.</summary>
    [Theory]
    [MemberData(nameof(Templates))]
    public void EveryEffect_SaysSoonThatItIsOver(string name)
    {
        var template = game.Load<SceneObject>(name);
        // Some templates only choose another one by the card they are for. In that case the chosen
        // one is tested.
        template = template.TryGetComponent(out SelectAoE? choice) ? choice.GetPrefab(entities[2].Composition!) : template;

        // A template with a PathSource flies, so it goes through the whole course of a spell. The
        // others are created directly at a card and need nothing but to stop blocking.
        if (template.GetComponent<PathSource>().Exists())
        {
            // Cuts "StackEffects/" off the name. This works for names from that folder, so a
            // template with a PathSource has to lie there.
            var spell = cast(projectile: name[folder.Length..]);
            Assert.True(spell.InFlight);
            game.RunFrames(60);
            Assert.False(spell.InFlight);
            // What has landed waits for the spell to take effect. Without this call the projectile
            // would stay and the count at the end would be wrong.
            TargetedEffects.Find().ResolveEffect(spell);
        }
        else
        {
            var shown = new VisibilityConfiguration { Transform = GlobalTransform.IdentityTransform };
            var effect = EffectManager.Get()!.CreateEffect(entities[2].Composition!, template, shown, trackPos: true, trackRot: false);
            Assert.True(effect.Blocking);
            game.RunFrames(60);
            Assert.False(effect.Blocking);
        }

        // Ending and going are two steps: after it stops blocking, an effect gets 60 more frames
        // to remove its objects.
        game.RunFrames(60);
        Assert.Equal(objects, count());
    }

    /// <summary>What flies follows both ends of its way, and waits at the target until the spell takes effect.</summary>
    [Fact]
    public void Spell_FliesFromItsPlayerToItsTarget_AndHitsOnceItTakesEffect()
    {
        var spell = cast("fire", "damage");
        game.RunFrames(2);
        var projectile = game.Find<PathSource>().Transform;
        // Two frames after the start it must still be near the player at x = 0, on its way to x =
        // 2.
        Assert.InRange(projectile.Position.X, -0.2f, 0.5f);

        game.RunUntil(() => !spell.InFlight);
        Assert.Equal(2, projectile.Position.X, 1e-3f);
        // Landing is not enough: the spell is resolved after ResolveEffect has been called and the
        // hit has played.
        Assert.False(spell.Resolved);

        TargetedEffects.Find().ResolveEffect(spell);
        game.RunFrames(3);
        Assert.Equal(2, game.Find<PinHitEffectToTarget>().Transform.Position.X, 1e-3f);
        // The stages come in a fixed order: landed, told to take effect, still blocking while the
        // hit plays, resolved, and at last no longer alive. The match can go on at Resolved,
        // before the last remains are gone.
        Assert.True(spell.Blocking);
        game.RunUntil(() => spell.Resolved);
        Assert.True(spell.Alive);
        game.RunUntil(() => !spell.Alive);
    }

    /// <summary>Whatever happens to the stack, and whenever, nobody waits for ever and nothing stays behind.</summary>
    [Fact]
    public void Stack_CanChangeAtAnyMoment()
    {
        // The fixed seed gives the same run of changes each time, so that a failure can be
        // repeated.
        var random = new Random(4);
        var tasks = new List<StepTask>();
        var entries = new List<StackEntry>();

        for (var i = 0; i < 150; i++)
        {
            // Null while nothing is on the stack. The guards below then skip the cases that need
            // an entry, and the round only runs some frames.
            var entry = entries.Count > 0 ? entries[random.Next(entries.Count)] : null;

            // Of twelve numbers, 0 to 3 push, 4 and 5 modify, 6 to 9 remove, 10 terminates, and 11
            // clears everything one time in four. Pushing and removing are equally likely, which
            // keeps the stack short but seldom still.
            switch (random.Next(12))
            {
                case < 4:
                    entries.Add(match.StackEffects.PushStack(new StackID(Guid.NewGuid()), any(), [some(), some()], [names(), names()]));
                    run(manager.PushEffect(entries[^1]));
                    break;
                case < 6 when entry is not null:
                    var targets = new EntityListTargetResponse { EntityList = some() };
                    run(manager.ModifyEffect(entry, new VantrelModifyStackDisplay { EntityID = any(), Targets = [targets], Effects = [names()] }));
                    break;
                case < 10 when entry is not null:
                    run(manager.RemoveEffect(entry));
                    entries.Remove(entry);
                    break;
                case 10 when entry is not null:
                    // The entry stays in the list after this and after RemoveAll. Later rounds can
                    // therefore modify or remove an entry whose effect is already gone, and those
                    // tasks have to end as well.
                    manager.TerminateEffect(entry);
                    break;
                case 11 when random.Next(4) == 0:
                    manager.RemoveAll();
                    break;
            }

            // From 0 to 11 frames, so the next change can come in the same frame or in the middle
            // of a flight.
            game.RunFrames(random.Next(12));
        }

        // Takes off what is left, then allows time for the last flights and hits before tasks,
        // effects and objects are checked.
        entries.ForEach(entry => run(manager.RemoveEffect(entry)));
        game.RunFrames(120);
        Assert.DoesNotContain(tasks, static task => !task.IsEnded);
        Assert.False(manager.AnyEffectAlive);
        Assert.Equal(objects, count());

        void run(System.Collections.IEnumerator task) => tasks.Add(CommandUtil.Execute(task));
        EntityID any() => entities[random.Next(entities.Count)].EntityID;
        // None, one or two targets, and the same one may come twice.
        EntityID[] some() => [.. Enumerable.Range(0, random.Next(3)).Select(_ => any())];
        AbilityStackEffects names() => new()
        {
            ProjectileEffect = random.Next(3) == 0 ? "" : random.Next(2) == 0 ? "fire" : "time",
            ResolveEffect = random.Next(3) == 0 ? "" : "damage",
        };
    }

    /// <summary>Of two that look the same at one target, the second goes once it has landed.</summary>
    [Fact]
    public void OneMark_StaysAtATarget()
    {
        // ToList makes the entries once and all of them before the first effect is pushed. Left
        // lazy, the query would push onto the stack again whenever it is read.
        var entries = new[] { "fire", "fire", "time" }.Select(color => match.StackEffects.PushStack(
            new StackID(Guid.NewGuid()), entities[0].EntityID, [[entities[2].EntityID]], [new AbilityStackEffects { ProjectileEffect = color }])).ToList();
        entries.ForEach(entry => CommandUtil.Execute(manager.PushEffect(entry)));
        game.RunFrames(3);
        Assert.Equal(3, game.All<PathSource>().Count);
        game.RunFrames(30);
        // The two "fire" marks have become one, while "time" looks different and stays: three in
        // flight, two at the target.
        Assert.Equal(2, game.All<PathSource>().Count);
    }

    [Fact]
    public void Card_FliesFromWhereItWas_ToWhereItIsWanted()
    {
        var card = entities[4].Composition!;
        var shown = Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation);
        // The card belongs at x = 4. Its shown place is moved to -6, so that the effect has a way
        // to fly.
        shown[card].Transform = shown[card].Transform with { position = new Vector3(-6, 0, 0) };
        var effect = new PrefabContext([]).GetEffectInstance()!;
        effect.Initialize(shown, [card]);
        var flight = effect.Run();
        CommandUtil.Execute(flight);

        game.RunFrames(6);
        Assert.InRange(place().X, -5, 3);
        // It is lifted on the way, and not yet done after six frames.
        Assert.True(place().Y > 0.2f && !flight.Completed);

        game.RunUntil(() => flight.Completed);
        Assert.Equal(4, place().X, 0.1f);
        game.RunFrames(30);
        Assert.Equal(objects, count());

        // Asks the renderer anew at each call, so it gives the place of the current frame. Inside
        // this test it hides the method of the same name.
        Vector3 place() => Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation)[card].Transform.position;
    }

    /// <summary>A match doesn't stand still because one effect is broken.</summary>
    [Fact]
    public void EffectThatNeverEnds_IsNoLongerWaitedFor()
    {
        game.ExpectsErrors = true;
        // A template that blocks and has nothing to end it. The hit "endless" finds it by the name
        // "stackFX_endless".
        game.Write(folder + "stackFX_endless", "<Template><BlockingAnimation/></Template>");
        var spell = cast(projectile: "", hit: "endless");
        TargetedEffects.Find().ResolveEffect(spell);
        // The limit lies between 290 and 310 frames after the spell takes effect. The two checks
        // around it fail if waiting is given up much earlier or later.
        game.RunFrames(290);
        Assert.False(spell.Resolved);
        game.RunFrames(20);
        Assert.True(spell.Resolved);
        // The broken effect is reported once, not in each frame.
        Assert.Single(game.Log, static entry => entry.Contains("stackFX_endless still blocks"));
    }

    /// <summary>
    /// An empty name means no effect of that kind, so a test can cast just a projectile or just a
    /// hit.
    /// </summary>
    private TargetedEffect cast(string projectile = "", string hit = "") => TargetedEffects.Find().CreateEffect(
        entities[0].Composition!, entities[2].Composition!, new AbilityStackEffects { ProjectileEffect = projectile, ResolveEffect = hit });

    private int count() => game.All<Transform>().Count;

    /// <summary>Nobody is seen, but each has a place.</summary>
    private void place(Dictionary<DataComposition, VisibilityConfiguration> shown, DisposableRenderRequester requester)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            requester.getConfig(shown, entities[i].Composition!).Transform = GlobalTransform.IdentityTransform with { position = new Vector3(i, 0, 0) };
        }
    }
}
