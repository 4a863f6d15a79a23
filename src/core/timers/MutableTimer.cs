using System.Globalization;

namespace vrk.core.timers;

/// <summary>
/// A clock of the server. It is never moved: what it shows follows from what it showed at some time and how fast it changes.
/// </summary>
public sealed class MutableTimer : VersionedModel
{
    private readonly Func<ZarnTime> _getSessionTime;
    private readonly Dictionary<string, long> events = [];
    private long _changeRate;

    /// <summary>What the clock shows at <see cref="_lastModified"/>.</summary>
    private TimeSpan _timerDuration;

    private ZarnTime _lastModified;
    private float _lastSampled = float.NaN;
    private TimeSpan current;

    /// <summary>The version for which <see cref="current"/> was found.</summary>
    private ulong cached;

    private Timer? timer;

    public MutableTimer(SerializableTimer timer, Func<ZarnTime> getSessionTime)
    {
        ArgumentNullException.ThrowIfNull(timer);
        ArgumentNullException.ThrowIfNull(getSessionTime);
        ID = timer.ID;
        _getSessionTime = getSessionTime;
        take(timer);
    }

    public TimerID ID { get; }

    /// <summary>What the clock shows now; nothing while it stands. It may be below zero.</summary>
    public TimeSpan Current
    {
        get
        {
            var version = Version;

            if (cached != version)
            {
                cached = version;
                current = _changeRate == 0 ? TimeSpan.Zero : valueAt(_getSessionTime());
            }

            return current;
        }
    }

    public bool Running => _changeRate != 0;

    public bool Paused => _changeRate == 0;

    /// <inheritdoc cref="SerializableTimer.ChangeRate"/>
    public long ChangeRate
    {
        get => _changeRate;
        set
        {
            if (_changeRate == value)
            {
                return;
            }

            _changeRate = value;
            warnIfPositive();
            markDirty();
        }
    }

    /// <summary>Rises whenever time has passed since it was last read, so that views show the clock anew.</summary>
    public override ulong Version
    {
        get
        {
            var now = (float)Time.Real;

            // A clock that was just reset has not been read at any time yet.
            if (!now.Equals(_lastSampled))
            {
                _lastSampled = now;
                markDirty();
            }

            return base.Version;
        }
    }

    /// <summary>A view for those who only read.</summary>
    public Timer AsReadOnly => timer ??= new Timer(this);

    public void AddDuration(TimeSpan span) => setValue(_timerDuration + span, _lastModified);

    /// <summary>Changes the rate from that server time on, which may be past.</summary>
    public void SetRate(long rate, ZarnTime timestamp)
    {
        setValue(valueAt(timestamp), timestamp);
        ChangeRate = rate;
    }

    public void UpdateEvent(string name, long remaining)
    {
        if (!events.TryGetValue(name, out var known) || known != remaining)
        {
            events[name] = remaining;
            markDirty();
        }
    }

    /// <summary>Takes over everything from a new description of the same clock.</summary>
    public void Reset(SerializableTimer record)
    {
        if (record.ID != ID)
        {
            throw new ArgumentException("Timer.ID does not match in Reset()!", nameof(record));
        }

        take(record);
        _lastSampled = float.NaN;
        cached = 0;
        markDirty();
    }

    /// <summary>The time, in milliseconds, that the clock has left when the event is due.</summary>
    public long GetEvent(string name) => events[name];

    public bool TryGetEvent(string name, out long remaining) => events.TryGetValue(name, out remaining);

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"{ID} - {Current.TotalSeconds}/{_timerDuration.TotalSeconds} Rate: {_changeRate}");

    private void take(SerializableTimer record)
    {
        // Checked first: a description that makes no sense must not leave half a clock.
        var planned = (record.Events ?? []).ToDictionary(static planned => planned.name, static planned => planned.remainingTime);
        events.Clear();

        foreach (var (name, remaining) in planned)
        {
            events.Add(name, remaining);
        }

        _lastModified = record.LastModified;
        _timerDuration = TimeSpan.FromMilliseconds(record.InitialDuration);
        _changeRate = record.ChangeRate;
        warnIfPositive();
    }

    private TimeSpan valueAt(ZarnTime time)
    {
        var change = (time - _lastModified).TotalSeconds * _changeRate;
        return _timerDuration + TimeSpan.FromMilliseconds((long)Math.Round(change, MidpointRounding.AwayFromZero));
    }

    private void setValue(TimeSpan value, ZarnTime time)
    {
        if (_timerDuration != value || _lastModified != time)
        {
            (_timerDuration, _lastModified) = (value, time);
            markDirty();
        }
    }

    private void warnIfPositive()
    {
        if (_changeRate > 0)
        {
            Log.Warning(string.Create(
                CultureInfo.InvariantCulture,
                $"Timer {ID} attempted to set a positive rate ({_changeRate}). This is not implemented."));
        }
    }
}
