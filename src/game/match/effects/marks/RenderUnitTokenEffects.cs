/*
 * Keeps the marks of one unit in step with its data, borrowing them from a manager found at the
 * start. Registration in start pairs each mark with a monitor and, for marks that depend on a data
 * component, a finder for it. When the unit changes, the old marks are taken away and the finders
 * collect the data that now decides. Each update then only adds up versions, and the monitors run
 * when the sum differs from the one last shown.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.effects.marks;

/// <summary>Shows the marks of a unit on the board: all that its own looks don't tell, as they do of Aegis.</summary>
public sealed class RenderUnitTokenEffects : Subscriber
{
    private readonly List<EffectMonitor> effectMonitors = [];
    private readonly List<Func<IVersionedModel?>> finders = [];

    /// <summary>What decides about the marks of the present unit. Looking for it takes longer than asking whether it has changed.</summary>
    private readonly List<IVersionedModel> deciding = [];

    /// <summary>
    /// Zero stands for nothing shown yet. It is set back on each change of unit, so that the next
    /// update asks all monitors again.
    /// </summary>
    private ulong shownVersion;

    [Authored]
    private Transform effectParent = null!;

    private AnimationMatchData animationMatchData = null!;

    /// <summary>Null where no marks are shown.</summary>
    private PlaymatTokenEffectsManager? playmatTokenEffectsManager;

    /// <summary>
    /// The checks of the monitors use this without asking for null, which works because update
    /// doesn't run them while there is no unit.
    /// </summary>
    private EntityComponent? unit;
    private CardStatusData? statuses;

    private AttackEffects fights => animationMatchData.AttackEffects;

    protected override void start()
    {
        animationMatchData = Finder.FindOrThrow<AnimationMatchData>();

        // Without a manager no monitors or finders are registered, and update and terminate do
        // nothing.
        if (!Finder.TryFind(out playmatTokenEffectsManager))
        {
            return;
        }

        addForFights("KillerAttackTokenEffect", () => fights.IsAttackingAnyWithSpecialType(unit!.EntityID, CombatEffectType.killer));
        addForFights("KillerDefenseTokenEffect", () => fights.IsDefendingAnyWithSpecialType(unit!.EntityID, CombatEffectType.killer));
        addForFights("RelicWeaponDefenseTokenEffect", () => fights.IsDefendingAnyWithSpecialType(unit!.EntityID, CombatEffectType.relicweapon));

        // The last argument decides how the mark goes: without the keyword it vanishes at once,
        // otherwise its ending is played.
        add<CardStatusData>("RegenTokenEffect", static data => data.CardStatuses.Contains("BattleSkillF"), hasLostSecondWind);
        add<InfiltrateData>("InfiltrateTokenEffect", data => !isShifted() && data.HasInfiltrate, isSilenced);
        add<RenownData>("RenownTokenEffect", data => !isShifted() && data.HasRenown);
        add<StriveData>("StriveTokenEffect", data => !isShifted() && data.HasActiveStrive, isSilenced);
        add<ShiftData>("ShiftTokenEffect", static data => data.IsShifted);
        // Either status keeps the mark, so going from one to the other doesn't end it and begin it
        // anew.
        add<CardStatusData>(
            "StunTokenEffect",
            static data => data.CardStatuses.Contains("Stunned") || data.CardStatuses.Contains("StunnedFading"),
            getEffectData: () => new DataComposition(new StunData(unit!)));
        add<InvulerabilityData>("InvulnerableTokenEffect", static data => data.Contains(Invulnerability.Damage), isSilenced);
        // Due with exactly one of the two tags; with both or with neither there is no mark.
        add<VfxTagsData>("RhythmTokenEffect", static data => data.Contains("ItemRhythmMode") != data.Contains("SpellRhythmMode"), isSilenced);
        add<VfxTagsData>("CountingChildTokenEffect", static data => data.Contains("CountingChild"), getEffectData: findCounting);
        add<InvisibilityData>("InvisibleP1TokenEffect", data => data.IsInvisible && belongsTo(animationMatchData.Player1Entity), isSilenced);
        add<InvisibilityData>("InvisibleP2TokenEffect", data => data.IsInvisible && belongsTo(animationMatchData.Player2Entity), isSilenced);
    }

    protected override void dataChanged()
    {
        terminate();
        unit = Data!.TryGetOne<EntityComponent>();
        statuses = Data.TryGetOne<CardStatusData>();
        deciding.Clear();

        // The finders read the present Data, so their results hold only until it changes and must
        // be collected again here.
        foreach (var find in finders)
        {
            if (find() is var found && found.Exists())
            {
                deciding.Add(found);
            }
        }
    }

    protected override void onDisable() => terminate();

    protected override void update()
    {
        // The version is only worked out once there are a unit and a manager.
        if (unit is not null && playmatTokenEffectsManager.Exists() && findVersion() is var version && version != shownVersion)
        {
            shownVersion = version;

            foreach (var monitor in effectMonitors)
            {
                monitor.UpdateEffectState(playmatTokenEffectsManager, effectParent);
            }
        }
    }

    /// <summary>
    /// These need no finder, since findVersion counts the fights by itself.
    /// </summary>
    private void addForFights(string name, Func<bool> isDue) =>
        effectMonitors.Add(new EffectMonitor(name, isDue, () => Data!));

    private void add<T>(string name, Func<T, bool> isDue, Func<bool>? endsAtOnce = null, Func<DataComposition>? getEffectData = null)
        where T : DataComponent, IVersionedModel
    {
        finders.Add(() => Data!.TryGetOne<T>());
        // A unit that lacks the data never gets the mark, and isDue is only called with data at
        // hand.
        effectMonitors.Add(new EffectMonitor(
            name,
            () => Data!.TryGetOne(out T? data) && isDue(data),
            getEffectData ?? (() => Data!),
            endsAtOnce));
    }

    private ulong findVersion()
    {
        // The 1 keeps the sum apart from the zero of shownVersion even if all versions are zero.
        // Data that several marks ask for counts several times, which does no harm because only a
        // change matters: statuses are added here and found for the regen and stun marks too, so
        // one step of theirs raises the sum by three.
        var version = 1 + Versions.Of(animationMatchData.Initialized ? fights : null) + Versions.Of(statuses);

        foreach (var data in deciding)
        {
            version += data.Version;
        }

        return version;
    }

    /// <summary>How far the ability of the unit has got that counts, and what the unit says about it.</summary>
    private DataComposition findCounting()
    {
        // Takes the first child that has both attributes; if there is none, the unit itself stands
        // in for it.
        var counting = unit!.Children.FirstOrDefault(static child =>
            child.GetAttribute(VantrelAttributes.GenericCounters).Value is not null
                && child.GetAttribute(VantrelAttributes.ActivationsCount).Value is not null);
        return new DataComposition(new CountingChildEffectData(counting ?? unit), new VfxTagsData(unit));
    }

    private bool isShifted() => statuses?.CardStatuses.Contains(ShiftData.Name) == true;

    /// <summary>It wasn't used up then, and has saved nobody.</summary>
    private bool hasLostSecondWind() => Data!.TryGetOne<CardTextLookup>()?.Keywords.HasKeyword("BattleSkillF") != true;

    /// <summary>
    /// Passed as endsAtOnce, so that the marks of a silenced unit vanish without playing their
    /// ending.
    /// </summary>
    private bool isSilenced() => statuses?.SuppressEffects.Contains("Silenced") == true;

    private bool belongsTo(EntityComponent? player) => animationMatchData.Observing || (player is not null && unit!.OwningPlayerID == player.OwningPlayerID);

    private void terminate()
    {
        shownVersion = 0;

        if (playmatTokenEffectsManager.Exists())
        {
            playmatTokenEffectsManager.TerminateAll(effectParent);
            // The manager has already taken the instances back. A monitor that still held one
            // could take it for its own mark and not begin a new one, or try to end it a second
            // time.
            effectMonitors.ForEach(static monitor => monitor.Reset());
        }
    }
}
