using System.Diagnostics.CodeAnalysis;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>
/// Moves the selection in the direction of the arrow keys or of a stick. The selected control comes first: a slider makes use of the
/// movement itself. A direction that is held moves on again after a pause, and then quickly.
/// </summary>
public sealed class AxialSelectionNavigator : SelectionNavigator
{
    /// <summary>Times of frames don't add up exactly.</summary>
    private const double tolerance = 1e-3;

    /// <summary>What can't be used for less than this many seconds stays selected, such as a button until its question has closed.</summary>
    private const double patience = 0.15;

    [Authored]
    private string horizontalMoveAxis = "Horizontal";

    [Authored]
    private string verticalMoveAxis = "Vertical";

    /// <summary>In seconds.</summary>
    [Authored]
    private float repeatDelay = 0.5f;

    [Authored]
    private float navActionsAllowedPerSecond = 10;

    /// <summary>How far a stick must be moved.</summary>
    [Authored]
    private float navVectorDeadzone = 0.6f;

    /// <summary>How straight ahead the next control must lie: 1 allows no deviation, 0 a right angle.</summary>
    [Authored]
    private float navVectorDotThreshhold = 0.65f;

    private MoveEvent? move;
    private int consecutiveMoveCount;
    private Vector2 lastMoveVector;
    private double prevActionTime = double.NegativeInfinity;
    private bool isWaitingForRest;

    /// <summary>Whether the selected control has made use of the direction that is held. Then this doesn't run on to the next one.</summary>
    private bool isInUse;

    /// <summary>Where the player was last. If that goes, they go on beside it.</summary>
    private readonly Place last = new();

    /// <summary>Where they were before that, as it went. If it comes back with all that is around it, they go on there.</summary>
    private readonly Place left = new();

    /// <summary>What is selected although it can't be used, and since when, in unscaled time.</summary>
    private readonly Place unusable = new();
    private double unusableSince;

    /// <summary>What the screen was mainly for when the player could last use what is selected.</summary>
    private readonly Place main = new();

    /// <summary>Whether something has covered what is selected, and they haven't been able to use it since.</summary>
    private bool isBack;

    /// <summary>The last frame in which a keyboard on the screen took the player's attention, and the one after.</summary>
    private int blockedUntil = -1;

    /// <summary>Whether it looks along the stronger axis first, and only then where the stick points.</summary>
    [Authored]
    public bool PreferCardinalDirections { get; set; }

    /// <summary>Whether only the middles of controls count.</summary>
    [Authored]
    public bool FastAndRectless { get; set; }

    /// <summary>Whether it keeps to the rows in which controls lie.</summary>
    [Authored]
    public bool FollowsRows { get; set; }

    public override bool GetSelectionNavigation(
        InputDetector detector, Selectable? current, IReadOnlyList<Selectable> valid, IReadOnlyList<Selectable>? prioritized, out Selectable? next)
    {
        next = current;

        if (isBlocked(detector))
        {
            return false;
        }

        if (IsValid(current))
        {
            (main.Control, unusable.Control, isBack) = (firstOf(prioritized, isNamed: true), null, false);
        }
        else if (isSoonBack(current))
        {
            return false;
        }
        else if (!isAtEnd(current, prioritized))
        {
            next = backOnPage(firstOf(prioritized, isNamed: true), valid);
            next = next.Exists() ? next : nearestTo(last.Control, valid);
            next = next.Exists() ? next : firstOf(valid);
            next = next.Exists() ? next : firstOf(valid, isToBeUsed: false);
            left.Control = last.Control is var gone && gone.Exists() && !gone.IsPresent ? gone : left.Control;
            WaitForRest();
            return next != current;
        }

        last.Control = current;

        var vector = readVector(detector, out var isNew);

        if (vector == default || (isWaitingForRest && !isNew) || isWriting(detector, current))
        {
            isWaitingForRest &= vector != default;
            consecutiveMoveCount = 0;
            return false;
        }

        isWaitingForRest = false;
        var isSimilar = Vector2.Dot(vector, lastMoveVector) > 0;
        var pause = isSimilar && consecutiveMoveCount == 1 ? repeatDelay : 1 / navActionsAllowedPerSecond;

        if (!isNew && Time.Unscaled - prevActionTime < pause - tolerance)
        {
            return false;
        }

        if (vector.Length() < navVectorDeadzone)
        {
            consecutiveMoveCount = 0;
            return false;
        }

        consecutiveMoveCount = isSimilar ? consecutiveMoveCount + 1 : 1;
        (lastMoveVector, prevActionTime) = (vector, Time.Unscaled);

        isInUse = isUsedBy(current, vector) || (isInUse && !isNew && consecutiveMoveCount > 1);

        if (isInUse)
        {
            return true;
        }

        next = find(current, vector, valid);
        var isFound = next.Exists();
        next = isFound ? next : current;
        return isFound;
    }

    public override void WaitForRest() => isWaitingForRest = true;

    /// <summary>The player is back where they were before something covered it. If that has gone meanwhile, they go on beside it.</summary>
    public void ComeBack(Selectable control) => (last.Control, isBack) = (control, true);

    /// <summary>The control to which a direction leads; null if there is none.</summary>
    public Selectable? FindNeighbour(Selectable source, MoveDirection direction, IReadOnlyList<Selectable> valid) =>
        direction switch
        {
            MoveDirection.Left => find(source, -Vector2.UnitX, valid),
            MoveDirection.Right => find(source, Vector2.UnitX, valid),
            MoveDirection.Up => find(source, Vector2.UnitY, valid),
            MoveDirection.Down => find(source, -Vector2.UnitY, valid),
            _ => null,
        };

    /// <summary>Whether keys can come to a control and leave it.</summary>
    internal static bool IsValid([NotNullWhen(true)] Selectable? control) =>
        isThere(control)
        && (control.IsInteractable() || (control.Object.TryGetComponent<AdvancedSelectableNavigation>(out var more) && more.AllowSelectionWhenNoninteractable));

    /// <summary>Whether keys could come to a control if it were of use.</summary>
    private static bool isThere([NotNullWhen(true)] Selectable? control) =>
        control.Exists() && control.IsPresent && control.Navigation.Mode != NavigationMode.None;

    /// <summary>Null where the control was on a screen that is gone.</summary>
    private static Selectable? nearestTo(Selectable? gone, IReadOnlyList<Selectable> controls)
    {
        if (!gone.Exists())
        {
            return null;
        }

        var (place, nearest, least) = (ScreenPoints.AreaOf(gone.Transform).Center, null as Selectable, float.PositiveInfinity);

        for (var i = 0; i < controls.Count; i++)
        {
            if (canBegin(controls[i], isToBeUsed: true)
                && Vector2.Distance(place, ScreenPoints.AreaOf(controls[i].Transform).Center) is var distance && distance < least)
            {
                (nearest, least) = (controls[i], distance);
            }
        }

        return nearest;
    }

    /// <summary>Whether the selection may come there by itself. Controls that only say why they can't be used are for those who go there.</summary>
    private static bool canBegin(Selectable control, bool isToBeUsed, bool isNamed = false) =>
        IsValid(control) && (isNamed || !AdvancedSelectableNavigation.IsOnlyWhenSought(control)) && (!isToBeUsed || control.IsInteractable());

    /// <param name="controls">The controls.</param>
    /// <param name="isToBeUsed">Whether those don't count that can't be used.</param>
    /// <param name="isNamed">Whether the screen itself has named them to begin with.</param>
    private static Selectable? firstOf(IReadOnlyList<Selectable>? controls, bool isToBeUsed = true, bool isNamed = false)
    {
        for (var i = 0; i < controls?.Count; i++)
        {
            if (canBegin(controls[i], isToBeUsed, isNamed))
            {
                return controls[i];
            }
        }

        return null;
    }

    /// <summary>
    /// Whether the keys that are held are for a text. Those that lead out of it are not; a key that has brought the caret to the end of
    /// the text has to be pressed once more.
    /// </summary>
    private static bool isWriting(InputDetector detector, Selectable current) =>
        current is InputField { IsEditing: true } field && detector.GetAnyKeyboardButtonPressed()
        && !(detector.GetKey(Key.UpArrow) && field.IsLeftBy(Key.UpArrow)) && !(detector.GetKey(Key.DownArrow) && field.IsLeftBy(Key.DownArrow))
        && !(detector.GetKeyDown(Key.LeftArrow) && field.IsLeftBy(Key.LeftArrow)) && !(detector.GetKeyDown(Key.RightArrow) && field.IsLeftBy(Key.RightArrow));

    /// <summary>
    /// Whether the player has gone on with something, such as to the next page, until there was no more. Whoever presses it once too often means nothing else,
    /// so they stay there until they move, or the screen has something new to begin with.
    /// </summary>
    private bool isAtEnd([NotNullWhen(true)] Selectable? control, IReadOnlyList<Selectable>? prioritized) =>
        isThere(control) && control == last.Control && !isBack
        && firstOf(prioritized, isNamed: true) is var first && (!first.Exists() || first == main.Control);

    private bool isSoonBack(Selectable? control)
    {
        if (!isThere(control))
        {
            return false;
        }

        if (control != unusable.Control)
        {
            (unusable.Control, unusableSince) = (control, Time.Unscaled);
        }

        return Time.Unscaled < unusableSince + patience;
    }

    /// <summary>Whoever comes back from one page of a screen to another goes on where they were there, not where that begins.</summary>
    private Selectable? backOnPage(Selectable? main, IReadOnlyList<Selectable> valid) =>
        main.Exists() && left.Control is var before && IsValid(before) && before.UsableSince == main.UsableSince && valid.Contains(before) ? before : main;

    private bool isBlocked(InputDetector detector)
    {
        if (detector.IsScreenKeyboardShown)
        {
            blockedUntil = Time.Frame + 1;
        }

        return Time.Frame <= blockedUntil;
    }

    /// <summary>Keys and buttons count fully, also one that is up again already.</summary>
    private Vector2 readVector(InputDetector detector, out bool isNew)
    {
        var vector = new Vector2(detector.GetAxisValue(horizontalMoveAxis), detector.GetAxisValue(verticalMoveAxis));
        var (isNewX, isNewY) = (detector.ButtonWasPressed(horizontalMoveAxis), detector.ButtonWasPressed(verticalMoveAxis));
        isNew = isNewX || isNewY;
        return new Vector2(isNewX ? Math.Sign(vector.X) : vector.X, isNewY ? Math.Sign(vector.Y) : vector.Y);
    }

    private bool isUsedBy(Selectable current, Vector2 vector)
    {
        var events = EventSystem.Current!;
        move = move?.EventSystem == events ? move : new MoveEvent(events);
        move.Reset(vector);
        UiEvents.Move.Send(current.Object, move);
        return move.IsUsed;
    }

    private Selectable? find(Selectable source, Vector2 vector, IReadOnlyList<Selectable> valid)
    {
        var direction = MoveEvent.DirectionOf(vector);

        if (source.Navigation.Mode == NavigationMode.Explicit)
        {
            var named = source.Navigation.Named(direction);
            return named.Exists() && named.ActiveAndEnabled && named.IsInteractable() ? named : null;
        }

        if (!source.Navigation.Allows(direction))
        {
            return null;
        }

        if (source.Object.TryGetComponent<AdvancedSelectableNavigation>(out var more) && more.GetNavDataByDirection(direction) is { } data)
        {
            var target = data.TargetSelectables.Find(candidate => IsValid(candidate) && valid.Contains(candidate));

            if (target.Exists() || !data.FallbackToAutomaticSearchBehaviour)
            {
                return target;
            }
        }

        var cardinal = MathF.Abs(vector.X) > MathF.Abs(vector.Y) ? new Vector2(Math.Sign(vector.X), 0) : new Vector2(0, Math.Sign(vector.Y));
        var found = PreferCardinalDirections ? search(cardinal) : null;
        found = found.Exists() ? found : search(vector);
        return cardinal.Y == 0 ? found : BeginsAtLast.Enter(found, source, valid);

        Selectable? search(Vector2 way) =>
            FollowsRows ? NeighbourSearch.FindInRows(source, way, valid)
            : NeighbourSearch.Find(source, way, valid, navVectorDotThreshhold, FastAndRectless);
    }

    /// <summary>Holds a control weakly: a whole board would stay in memory with it.</summary>
    private sealed class Place
    {
        private readonly WeakReference<Selectable?> held = new(null);

        public Selectable? Control
        {
            get => held.TryGetTarget(out var control) ? control : null;
            set => held.SetTarget(value);
        }
    }
}
