using System.Collections;
using vantrel.animation;
using vantrel.cards.views;
using vantrel.notices;
using vantrel.rewards.nodes;
using vantrel.ui.values;
using vrk.core.archetypes;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.rewards;

/// <summary>Opens a chest of the player's: the server says what is in it, or which better one it has become.</summary>
public sealed class ChestOpener : Component, IRewardOpener
{
    /// <summary>Shows the chest itself.</summary>
    [Authored]
    private SubscriptionProvider chest = null!;

    /// <summary>Where a better chest appears.</summary>
    [Authored]
    private Transform upgradeChestParent = null!;

    [Authored]
    private TriggeredBlockingAnimation upgradeAnimation = null!;

    /// <summary>Shows the first thing in it.</summary>
    [Authored]
    private ArchetypeRequester requester = null!;

    /// <summary>Show what else there is.</summary>
    [Authored]
    private ArchetypeRequester[] otherRequesters = [];

    /// <summary>Asks for a press.</summary>
    [Authored]
    private Text hint = null!;

    private RewardItem rewardItem = null!;
    private ArchetypeID archetypeID = null!;
    private StepTask? opening;
    private OpenChestCommand? command;

    public void Show(RewardNode node)
    {
        archetypeID = ((ArchetypeRewardNode)node).ArchetypeID;

        if (Archetypes.Find().TryGetArchetype(archetypeID, out var archetype) && archetype.Composition is { } data)
        {
            chest.Data = data;
        }
    }

    public void BeginOpening() => opening ??= StartTask(open());

    /// <summary>The player has seen what was in it.</summary>
    public void Claim()
    {
        command?.Finish();
        rewardItem.Claim();
    }

    protected override void OnCreated() => rewardItem = Object.GetComponentInParents<RewardItem>()!;

    private IEnumerator open()
    {
        var animator = this.GetComponentOrThrow<Animator>();
        rewardItem.HasBegunOpening = true;
        animator.SetTrigger("pressed");

        command = new OpenChestCommand(archetypeID);
        yield return command;

        if (command.Redeemed is { } contents)
        {
            show(contents.Arch);
            this.GetComponentOrThrow<CountdownSpinner>().Target = contents.CurrencyAmount;
            animator.SetTrigger("open");
            lockButton();
        }
        else if (command.Upgraded?.NewArchID is { } better)
        {
            // From now on this one can be opened.
            var successor = rewardItem.SpawnArchetypeRewardRenderer(better, upgradeChestParent, null);
            successor.GetComponentOrThrow<ChestOpener>().hint.Key = "rewards.chest.better";
            rewardItem.HasBegunOpening = false;
            yield return upgradeAnimation.TriggerAndBlock();
            successor.Transform.SetParent(rewardItem.Transform, false);
            Object.Destroy();
        }
        else
        {
            // It stays closed, and the player can go on. It comes again at the next sign-in.
            Toaster.Refuse(command.Error ?? "rewards.chest.later");
            animator.SetTrigger("refused");
            lockButton();
            Claim();
        }
    }

    /// <summary>What nobody knows, and places for more than there is, show the first thing.</summary>
    private void show(ArchetypeID[] things)
    {
        if (find(0) is not { } first)
        {
            return;
        }

        requester.ArchetypeComposition = first;

        for (var i = 0; i < otherRequesters.Length; i++)
        {
            otherRequesters[i].ArchetypeComposition = find(i + 1) ?? first;
        }

        DataComposition? find(int index) =>
            index < things.Length && Archetypes.Find().TryGetArchetype(things[index], out var archetype) ? archetype.Composition?.ShallowClone() : null;
    }

    private void lockButton()
    {
        if (Object.TryGetComponent(out Selectable? selectable))
        {
            selectable.Interactable = false;
        }
    }
}
