/*
 * Gives scripts a JSON module and a record module that they load with require. AddTo first
 * registers C# functions as globals, then runs a short Lua text that gathers them into two tables
 * and hides the globals again.
 */
namespace Lantern;

/// <summary>The modules that scripts expect from the client itself.</summary>
internal static class ScriptModules
{
    public static void AddTo(LuaEnvironment lua)
    {
        lua.Register("json_encode", arguments => [ScriptJson.Write(arguments.FirstOrDefault())]);
        lua.Register("json_decode", arguments => [ScriptJson.Read(lua, arguments.FirstOrDefault() as string ?? "")]);
        // The three closures below share this store, so a record must be registered before it can
        // be encoded or decoded.
        var records = new ScriptRecords();
        lua.Register("records_register", arguments =>
        {
            records.Register((byte[])ScriptValue.Fit(arguments.FirstOrDefault(), typeof(byte[]))!);
            return [];
        });
        lua.Register("records_encode", arguments => [records.Write((string)arguments[0]!, (ScriptTable)arguments[1]!)]);
        lua.Register("records_decode", arguments =>
            [records.Read(lua, (string)arguments[0]!, (byte[])ScriptValue.Fit(arguments[1], typeof(byte[]))!)]);
        // The locals must take the functions before the globals are cleared. Lua's require looks
        // into package.preload before it searches elsewhere.
        lua.Run("""
            local json = { encode = json_encode, decode = json_decode }
            local records = { register = records_register, encode = records_encode, decode = records_decode }
            json_encode, json_decode, records_register, records_encode, records_decode = nil, nil, nil, nil, nil
            package.preload["rapidjson"] = function() return json end
            package.preload["protobuf.c"] = function() return records end
            """, "modules");
    }
}
