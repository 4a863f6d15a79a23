namespace vrk.engine.animation;

/// <summary>
/// A member whose value changes from one moment to the next. In a fade it has the new value at once, but what was on
/// stays on until the fade is over: things are seen while they fade out.
/// </summary>
internal sealed class StepTarget<T>(EngineObject owner, MemberAccess<T> member) : Target(owner, member)
{
    private T? before;
    private T? start;

    public override Channel Play(TrackKeys keys) => new StepChannel(this, (StepKeys<T>)keys);

    public override void BeginFade() => start = member.Get(Owner);

    public override void Return(int parts, float fade)
    {
        set(before!, fade);
        Written = fade < 1 ? 1 : 0;
    }

    private void write(T value, float fade)
    {
        if (Written == 0)
        {
            (before, Written) = (member.Get(Owner), 1);
        }

        set(value, fade);
    }

    private void set(T value, float fade)
    {
        if (Owner.Exists())
        {
            member.Set(Owner, fade < 1 && start is true ? start : value);
        }
    }

    private sealed class StepChannel(StepTarget<T> target, StepKeys<T> keys) : Channel(target, parts: 1)
    {
        private T value = keys.At(0);

        public override void MoveTo(float time) => value = keys.At(time);

        public override void Write(float fade) => target.write(value, fade);
    }
}
