using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Tests.Engine;

/// <summary>
/// A second game in one process must be like the first. So each static field that anything changes after its class was
/// loaded says to whom it belongs: [WorldState] to one run, [Kept] to the program.
/// </summary>
public class StaticStateTests
{
    const BindingFlags Everything = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields().Select(f => (OpCode)f.GetValue(null)!).ToDictionary(c => c.Value);
    static readonly string[] Changes = ["Add", "TryAdd", "AddRange", "Remove", "RemoveAt", "RemoveAll", "Clear", "Insert", "set_Item", "Enqueue", "TryDequeue", "Dequeue", "Push", "Pop", "TryPop", "GetOrAdd", "AddOrUpdate", "UnionWith"];

    [Theory]
    [InlineData("Engine")]
    [InlineData("Theatre")]
    [InlineData("Library")]
    [InlineData("Game")]
    [InlineData("Content")]
    public void Every_static_field_that_changes_is_marked(string room)
    {
        var types = Assembly.Load(room).GetTypes();
        var changed = types.SelectMany(Methods).SelectMany(ChangedBy).Where(f => f.Module.Assembly.GetName().Name == room).Select(Plain).Distinct()
            .Where(f => !f.IsDefined(typeof(WorldStateAttribute)) && !f.IsDefined(typeof(KeptAttribute)) && !f.IsDefined(typeof(ThreadStaticAttribute)) && !f.Name.StartsWith("<>"))
            .Where(f => !f.DeclaringType!.IsDefined(typeof(CompilerGeneratedAttribute)))
            .Select(f => $"{f.DeclaringType!.Name}.{f.Name}").Order();
        Assert.Equal([], changed);
    }

    static IEnumerable<MethodBase> Methods(Type type) =>
        type.GetMethods(Everything).Cast<MethodBase>().Concat(type.GetConstructors(Everything)).Where(m => !(m.IsStatic && m.IsConstructor) && m.GetMethodBody() != null);

    /// <summary>A field of a generic type stands for those of all its forms.</summary>
    static FieldInfo Plain(FieldInfo field) =>
        field.DeclaringType!.IsGenericType ? field.DeclaringType.GetGenericTypeDefinition().GetField(field.Name, Everything)! : field;

    /// <summary>Static fields that a method writes, or whose collection it changes.</summary>
    static IEnumerable<FieldInfo> ChangedBy(MethodBase method)
    {
        var code = method.GetMethodBody()!.GetILAsByteArray()!;
        var module = method.Module;
        var typeArguments = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null;
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        var seen = new List<FieldInfo>();
        for (var at = 0; at < code.Length;)
        {
            var value = code[at] == 0xFE ? unchecked((short)(0xFE00 | code[at + 1])) : code[at];
            var op = Codes[value];
            at += op.Size;
            if (op == OpCodes.Stsfld || op == OpCodes.Ldsflda)
            {
                if (Field() is { IsInitOnly: false } written) yield return written;
            }
            else if (op == OpCodes.Ldsfld) seen.Add(Field());
            else if ((op == OpCodes.Callvirt || op == OpCodes.Call) && module.ResolveMethod(BitConverter.ToInt32(code, at), typeArguments, methodArguments) is { IsStatic: false } called && Changes.Contains(called.Name))
                // The last field before the call whose type has that method: near enough, and never blind to a change.
                if (seen.FindLast(f => called.DeclaringType!.IsAssignableFrom(f.FieldType)) is { } field) yield return field;
            at += op.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };

            FieldInfo Field() => module.ResolveField(BitConverter.ToInt32(code, at), typeArguments, methodArguments)!;
        }
    }
}
