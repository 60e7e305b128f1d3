-- Patterns for reading texts. A pattern holds one function: text, place, captures, grammar -> next place, or nil.
local lpeg, pattern = {}, {}
pattern.__index = pattern

local function new(run) return setmetatable({ run = run }, pattern) end

function lpeg.type(value) return getmetatable(value) == pattern and "pattern" or nil end

local function literal(text)
    return new(function(s, i) if s:sub(i, i + #text - 1) == text then return i + #text end end)
end

function lpeg.P(value)
    local kind = type(value)
    if lpeg.type(value) then return value end
    if kind == "string" then return literal(value) end
    if kind == "boolean" then return new(function(_, i) return value and i or nil end) end
    if kind == "function" then return new(function(s, i) return value(s, i) end) end
    if kind == "table" then
        local first = value[1]
        if type(first) ~= "string" then first = 1 end
        return new(function(s, i, found) return lpeg.P(value[first]).run(s, i, found, value) end)
    end
    if value < 0 then return -lpeg.P(-value) end
    return new(function(s, i) if i + value - 1 <= #s then return i + value end end)
end

function lpeg.S(set)
    return new(function(s, i) if i <= #s and set:find(s:sub(i, i), 1, true) then return i + 1 end end)
end

function lpeg.R(...)
    local ranges = { ... }
    return new(function(s, i)
        local letter = s:sub(i, i)
        for _, range in ipairs(ranges) do
            if letter ~= "" and letter >= range:sub(1, 1) and letter <= range:sub(2, 2) then return i + 1 end
        end
    end)
end

function lpeg.V(name)
    return new(function(s, i, found, rules) return lpeg.P(rules[name]).run(s, i, found, rules) end)
end

-- What a try found counts only when it went through.
local function try(p, s, i, found, rules)
    local count = #found
    local after = p.run(s, i, found, rules)
    if not after then for n = #found, count + 1, -1 do found[n] = nil end end
    return after
end

function pattern.__mul(a, b)
    a, b = lpeg.P(a), lpeg.P(b)
    return new(function(s, i, found, rules)
        local middle = a.run(s, i, found, rules)
        return middle and b.run(s, middle, found, rules)
    end)
end

function pattern.__add(a, b)
    a, b = lpeg.P(a), lpeg.P(b)
    return new(function(s, i, found, rules) return try(a, s, i, found, rules) or b.run(s, i, found, rules) end)
end

function pattern.__unm(a) return new(function(s, i, _, rules) return not a.run(s, i, {}, rules) and i or nil end) end

function pattern.__len(a) return new(function(s, i, _, rules) return a.run(s, i, {}, rules) and i end) end

function pattern.__sub(a, b) return -lpeg.P(b) * a end

function pattern.__pow(a, count)
    return new(function(s, i, found, rules)
        local done = 0
        while count >= 0 or done < -count do
            local after = try(a, s, i, found, rules)
            if not after or after == i then break end
            i, done = after, done + 1
        end
        return done >= count and i or nil
    end)
end

local function capture(a, take)
    a = lpeg.P(a)
    return new(function(s, i, found, rules)
        local own = {}
        local after = a.run(s, i, own, rules)
        if after then take(found, own, s, i, after) end
        return after
    end)
end

function lpeg.C(a)
    return capture(a, function(found, own, s, i, after)
        found[#found + 1] = s:sub(i, after - 1)
        table.move(own, 1, #own, #found + 1, found)
    end)
end

function lpeg.Ct(a) return capture(a, function(found, own) found[#found + 1] = own end) end

function lpeg.Cc(value)
    return new(function(_, i, found)
        found[#found + 1] = value
        return i
    end)
end

function lpeg.Cp()
    return new(function(_, i, found)
        found[#found + 1] = i
        return i
    end)
end

function pattern.__div(a, change)
    return capture(a, function(found, own, s, i, after)
        if #own == 0 then own[1] = s:sub(i, after - 1) end
        if type(change) == "function" then found[#found + 1] = change(table.unpack(own))
        elseif type(change) == "table" then found[#found + 1] = change[own[1]]
        else found[#found + 1] = change end
    end)
end

function lpeg.match(p, s, i)
    local found = {}
    local after = lpeg.P(p).run(s, i or 1, found)
    if not after then return nil end
    if #found == 0 then return after end
    return table.unpack(found)
end
pattern.match = lpeg.match

return lpeg
