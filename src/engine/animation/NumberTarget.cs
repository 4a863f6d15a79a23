/*
 * Blends numbers from clips into one member of an object and later puts the former ones back. A
 * channel takes its numbers from the curve in MoveTo and passes them to write, which saves the
 * former number of each newly written part before set changes it. BeginFade must precede writes
 * with a fade below 1, since they start from what it noted.
 */
namespace vrk.engine.animation;

/// <summary>A member whose value is made of numbers, which clips may write one by one.</summary>
internal sealed class NumberTarget<T>(EngineObject owner, MemberAccess<T> member, ValueParts<T> form) : Target(owner, member)
{
    private readonly int whole = (1 << form.Parts.Length) - 1;
    private Vector4 before;
    private Vector4 start;

    /// <summary>What was written last. Its numbers are kept, since a rotation's angles can't be told from it for certain.</summary>
    private T value = member.Get(owner);
    private Vector4 numbers = form.Split(member.Get(owner));

    public override Channel Play(TrackKeys keys) => new CurveChannel(this, (CurveKeys)keys);

    public override void BeginFade() => start = now();

    public override void Return(int parts, float fade)
    {
        set(before, parts, fade);
        // At a fade of 1 the bits are cleared, so the next write saves the number afresh.
        Written = fade < 1 ? Written | parts : Written & ~parts;
    }

    private static Vector4 choose(int parts, Vector4 chosen, Vector4 others)
    {
        for (var i = 0; i < 4; i++)
        {
            others = (parts & (1 << i)) != 0 ? others.WithElement(i, chosen[i]) : others;
        }

        return others;
    }

    /// <summary>The same angles, whole turns apart, from which it is the shorter way.</summary>
    private static Vector4 nearest(Vector4 angles, Vector4 to) => angles + (Vector4.Round((to - angles) / 360) * 360);

    private Vector4 now()
    {
        var current = member.Get(Owner);
        // If the member no longer equals what was written last, the kept numbers don't apply.
        return EqualityComparer<T>.Default.Equals(current, value) ? numbers : form.Split(current);
    }

    private void write(Vector4 wanted, int parts, float fade)
    {
        if ((parts & ~Written) != 0)
        {
            // Only newly written parts: saving the others again would take a clip's number for the
            // former one.
            before = choose(parts & ~Written, now(), before);
            Written |= parts;
        }

        set(wanted, parts, fade);
    }

    private void set(Vector4 wanted, int parts, float fade)
    {
        if (!Owner.Exists())
        {
            return;
        }

        if (fade < 1)
        {
            // From 350 to 10 degrees, nearest makes the start -10, so halfway is 0 and not 180.
            wanted = Vector4.Lerp(form.IsRotation ? nearest(start, wanted) : start, wanted, fade);
        }

        wanted = parts == whole ? wanted : choose(parts, wanted, now());

        if (wanted != numbers)
        {
            (numbers, value) = (wanted, form.Join(wanted));
        }

        member.Set(Owner, value);
    }

    private sealed class CurveChannel(NumberTarget<T> target, CurveKeys keys) : Channel(target, keys.Parts)
    {
        private Vector4 numbers;

        public override void MoveTo(float time) => numbers = keys.At(time);

        public override void Write(float fade) => target.write(numbers, Parts, fade);
    }
}
