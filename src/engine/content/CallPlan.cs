using System.Reflection;

namespace vrk.engine.content;

/// <summary>The calls that a file wires to an event. They come after those that a used template has there already.</summary>
internal sealed class CallsValue(List<CallPlan> calls) : ValuePlan
{
    public override bool Make(Building building, out object? value) => throw new NotSupportedException("Calls are added to the event that is there.");

    public void AddTo(object owner, AuthoredMember member, Building building)
    {
        if (member.Get(owner) is not SceneEventBase wired)
        {
            wired = (SceneEventBase)Activator.CreateInstance(member.Type, nonPublic: true)!;
            member.Set(owner, wired);
        }

        foreach (var call in calls)
        {
            call.AddTo(wired, building);
        }
    }
}

/// <summary>A call of a method. Target and method are found when the whole file is read.</summary>
internal sealed class CallPlan
{
    public Address? Target { get; set; }

    public MethodInfo? Method { get; set; }

    public bool PassesValues { get; set; }

    public ValuePlan? Argument { get; set; }

    public void AddTo(SceneEventBase wired, Building building)
    {
        object? argument = null;

        if (Target is not { } target || Argument?.Make(building, out argument) == false)
        {
            return;
        }

        var receiver = building.At(target);

        if (receiver.Exists())
        {
            wired.Wire(new WiredCall(receiver, Method!, PassesValues, argument));
        }
    }
}
