-- The first script of every run.

-- Logic classes written in Lua: classes["LogicLibrary.EmailLogic"] = function() return { ... } end
classes = {}

local protobuf = require "protobuf.c"

-- Message definitions that panels bring along, for records the client itself doesn't know.
function RegisterProtobuf(bytes)
    protobuf.register(bytes)
end
