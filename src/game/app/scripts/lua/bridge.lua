-- How client objects look to scripts. Whatever fails in the client is raised here, as an ordinary Lua error.
local get, set, call, same, text = native_get, native_set, native_call, native_same, native_text
local class, elements, module, write = native_class, native_elements, native_module, native_write
local kind = objects
for _, name in ipairs { "get", "set", "call", "same", "text", "class", "elements", "module", "write" } do
    _G["native_" .. name] = nil
end
objects = nil

local function check(worked, ...)
    if worked then return ... end
    error((...), 3)
end

kind.__metatable = "client object"
kind.__index = function(object, key) return check(get(object, key)) end
kind.__newindex = function(object, key, value) check(set(object, key, value)) end
kind.__call = function(object, ...) return check(call(object, ...)) end
kind.__eq = function(a, b) return check(same(a, b)) end
kind.__tostring = function(object) return check(text(object)) end
kind.__len = function(object) return check(get(object, "Count")) end

-- for value in each(list) do ... end
function each(collection)
    local next = check(elements(collection))
    return function() return check(call(next)) end
end

function wrap(native) return function(...) return check(call(native, ...)) end end

function print(...) check(write(...)) end

-- A name that no script has given is a class of the client, or a group of them: UIManager, LogicLibrary.EmailLogic
setmetatable(_G, { __index = function(_, name)
    if type(name) ~= "string" then return nil end
    local found = check(class(name))
    if found ~= nil then rawset(_G, name, found) end
    return found
end })

-- Scripts come over the network: no files, no programs, no prepared chunks.
io, dofile, loadfile, collectgarbage = nil, nil, nil, nil
os = { time = os.time, date = os.date, clock = os.clock, difftime = os.difftime }
debug = { traceback = debug.traceback }
local load_text = load
function load(chunk, name, _, ...)
    if select("#", ...) == 0 then return load_text(chunk, name, "t") end
    return load_text(chunk, name, "t", (...))
end

local preload = package.preload
package = { loaded = package.loaded, preload = preload }
package.loaded.io, package.loaded.os, package.loaded.debug, package.loaded.package = nil, os, debug, package
function require(name)
    local loaded = package.loaded[name]
    if loaded ~= nil then return loaded end
    local open = preload[name]
    if not open then
        local source = check(module(name))
        if not source then error("module '" .. name .. "' not found", 2) end
        open = assert(load(source, name))
    end
    local made = open(name)
    if package.loaded[name] == nil then package.loaded[name] = made == nil and true or made end
    return package.loaded[name]
end

return {
    scope = function() return setmetatable({}, { __index = _G }) end,
    resume = function(routine)
        local worked, value = coroutine.resume(routine)
        if not worked then error(value, 0) end
        return coroutine.status(routine) ~= "dead", value
    end,
}
